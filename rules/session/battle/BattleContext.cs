using System.Globalization;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Backend;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Runs the server's replica of a battle, and accepts the client's reports only if they match the replica.</summary>
public abstract class BattleContext(Player modelPlayer, SessionCreationContextServer context, IRandom random, IStuff stuff)
{
    private const int SeedLimit = 10_000;

    private readonly Dictionary<ulong, decimal> heroes = [];
    private readonly Dictionary<ulong, decimal> enemies = [];

    protected abstract string EnemyKey { get; }

    protected Player ModelPlayer => modelPlayer;

    protected Battle Battle => modelPlayer.Battle;

    protected Replica Process => Battle.BattleProcess ?? throw new InvalidOperationException("No battle is running");

    /// <summary>Describes the running battle, for example to a client that reconnects.</summary>
    public abstract Msg.BattleInitData GetBattleStartData();

    public abstract Msg.BattleEndResponse BattleEnd(bool isWin);

    public abstract void ChangeAutoControlHero(Msg.ChangeAutoControlRequest request);

    public Msg.BattleInitData StartBattle(
        IEnumerable<Creature> heroSquad, IEnumerable<Creature> enemySquad, EnrageContainer enrage, bool immortalHeroes, string analyticsKey)
    {
        decimal startPoints = stuff.GlobalVariables.Combat.CombatStartAP;
        var fighters = FightCreaturesFactory.GenerateFightCreatures(heroSquad, enemySquad, random, startPoints);
        var rolls = new SerializableRandom(random.Next(1, SeedLimit), step: 0);
        Battle.BattleProcess = new Replica(fighters.Enemies, fighters.Heroes, rolls, immortalHeroes, enrage, BattleDebugLog.Instance);

        SendAnalytics("BattleStart", analyticsKey);
        return GetStartBattleResponse();
    }

    public void BattleTurn(Msg.BattleTurnRequest turnData)
    {
        Replica battle = Process;
        if (battle.IsOver(out _)) throw Reject("Battle must be ended!");

        ulong activeId = battle.GetNextCreature().CreatureModel.Id;
        if (turnData.ActiveCreatureId != activeId)
            throw Reject($"Wrong active creature id. Client: {turnData.ActiveCreatureId}. Server: {activeId}!");

        var turn = new ReportedTurn(battle, turnData);
        SendAnalytics("BattleTurn", Describe(turnData));
        bool playedAsReported = turn.Play(random);

        battle.GetHealthLog(heroes, enemies);
        if (playedAsReported && AreEqual(turnData.HeroesValidate, heroes) && AreEqual(turnData.EnemiesValidate, enemies)) return;

        throw Reject(
            $"Battle validation mismatch. Client: Heroes {DictionaryToString(turnData.HeroesValidate)}, "
            + $"Enemies {DictionaryToString(turnData.EnemiesValidate)} "
            + $"Server: Heroes {DictionaryToString(heroes)} Enemies {DictionaryToString(enemies)}");
    }

    protected virtual Msg.BattleInitData GetStartBattleResponse()
    {
        // The client does not receive all properties of buffs and of the enrage effect. The server continues with a copy that lacks the
        // same properties. Otherwise, its results would differ from those of the client.
        Battle.BattleProcess = Process.AsSent(new BattleTrace(context.Logger));
        return Msg.BattleMessageFactory.Create(Battle, Process, EnemyKey, stuff);
    }

    /// <summary>
    /// Called in most cases in which client and server disagree about the battle. In a map battle, logs data with which developers can
    /// replay the battle.
    /// </summary>
    protected virtual void OnError()
    {
    }

    /// <summary>Throws an exception if the replica has not ended with the result that the client reports.</summary>
    protected void RequireResult(bool isWin)
    {
        if (!Process.IsOver(out bool win)) throw Reject("The battle must not be over!");
        if (win != isWin) throw new InvalidOperationException("Wrong battle result");
    }

    protected void SendAnalytics(string name, params ReadOnlySpan<string> parameters)
    {
        var analyticsEvent = new AnalyticsEvent(name);
        foreach (string parameter in parameters)
            analyticsEvent.AddParameter(parameter);
        context.DataLayer.SendAnalytics(analyticsEvent);
    }

    private static string[] Describe(Msg.BattleTurnRequest turn) => turn switch
    {
        { SkipStep: true } => ["skip"],
        { SelectedTargetId: 0 } => [turn.SkillKey],
        _ => [turn.SkillKey, turn.SelectedTargetId.ToString(CultureInfo.InvariantCulture), turn.SelectedTargetIsAlly ? "Ally" : "Enemy"],
    };

    private static bool AreEqual(IDictionary<ulong, Msg.DecimalValue> client, Dictionary<ulong, decimal> server) =>
        client.All(reported => server[reported.Key] == (decimal)reported.Value);

    private static string DictionaryToString(IDictionary<ulong, Msg.DecimalValue> health) =>
        DictionaryToString(health.Select(entry => KeyValuePair.Create(entry.Key, (decimal)entry.Value)));

    private static string DictionaryToString(IEnumerable<KeyValuePair<ulong, decimal>> health) =>
        "{" + health.ToStringFull(entry => FormattableString.Invariant($"{entry.Key} : {entry.Value}")) + "}";

    private InvalidOperationException Reject(string reason)
    {
        OnError();
        return new InvalidOperationException(reason);
    }
}
