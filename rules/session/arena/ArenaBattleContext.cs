using Zelkor.ZelkorLib.Backend.Sessions;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Runs an arena battle. It changes the player's rating, but no hero loses health.</summary>
public sealed class ArenaBattleContext(
    Player modelPlayer, SessionCreationContextServer context, ServerSession serverSession, IRandom random, IStuff stuff)
    : BattleContext(modelPlayer, context, random, stuff)
{
    private const int NoCar = -1;

    protected override string EnemyKey => "arena";

    public override Msg.BattleInitData GetBattleStartData()
    {
        Battle.BackgroundKey = Battle.ArenaBackgroundKey;
        return GetStartBattleResponse();
    }

    public override Msg.BattleEndResponse BattleEnd(bool isWin)
    {
        RequireResult(isWin);
        ReportResult(isWin ? 1 : 0);

        Battle.Finish();
        ModelPlayer.Arena.CountBattle(isWin, Battle.EnemyElo);
        return isWin ? new() { CarIndex = NoCar, WinResult = WinBattle() } : new() { CarIndex = NoCar, LostResult = new Msg.BattleLost() };
    }

    public override void ChangeAutoControlHero(Msg.ChangeAutoControlRequest request) =>
        ModelPlayer.FindHero(request.HeroId).IsAutoControl = request.Value;

    private static int PowerOf(IEnumerable<FightCreatureModel> squad) => (int)squad.Sum(fighter => fighter.CreatureModel.PowerValue);

    private static string[] ClassesOf(IEnumerable<FightCreatureModel> squad) => [.. squad.Select(fighter => fighter.CreatureModel.Class)];

    private void ReportResult(int result)
    {
        int season = ModelPlayer.Arena.CurrentSeason;
        int elo = ModelPlayer.Arena.Elo;
        var (heroes, enemies) = (Process.HeroesSquad, Process.EnemiesSquad);
        serverSession.CombatResultPowerAnalytics(season, elo, PowerOf(heroes), Battle.EnemyElo, PowerOf(enemies), result);
        serverSession.CombatResultSquadAnalytics(season, result, ClassesOf(heroes), ClassesOf(enemies));
    }

    private Msg.BattleWin WinBattle()
    {
        ModelPlayer.DailyQuests.RegisterEvent(TaskTypeEnum.task_arena);
        return serverSession.GrantArenaDailyReward();
    }
}
