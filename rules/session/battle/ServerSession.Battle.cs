using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Handles the turns of map battles and arena battles.
public partial class ServerSession
{
    private Dictionary<BattleStateEnum, BattleContext> battleContexts = [];

    private BattleContext CurrentBattleContext => battleContexts[modelPlayer.Battle.BattleState];

    [RemotingMethod(nameof(Calls.BattleTurn))]
    public void BattleTurn(Msg.BattleTurnRequest turnData) => CurrentBattleContext.BattleTurn(turnData);

    [RemotingMethod(nameof(Calls.ChangeAutoControlHero))]
    public void ChangeAutoControlHero(Msg.ChangeAutoControlRequest request) => CurrentBattleContext.ChangeAutoControlHero(request);

    private void InitBattleContexts() => battleContexts = new()
    {
        [BattleStateEnum.Map] = new MapBattleContext(modelPlayer, Context, this, new RandomWrapper(random), stuff, log),
        [BattleStateEnum.Arena] = new ArenaBattleContext(modelPlayer, Context, this, new RandomWrapper(random), stuff),
    };

    private Msg.BattleInitData? GetBattleStartData() => modelPlayer.Battle.IsRunning ? CurrentBattleContext.GetBattleStartData() : null;

    /// <summary>Starts a battle. It replaces a running battle, so the caller must first make sure that there is none.</summary>
    private Msg.BattleInitData StartBattle(
        IEnumerable<Creature> heroes,
        IEnumerable<Creature> enemies,
        string enrageKey,
        BattleStateEnum battleState,
        bool immortalHeroes,
        string analyticsKey)
    {
        modelPlayer.Battle.BattleState = battleState;
        modelPlayer.BattleAnalyzer.AnalyzerResult = null;
        EnrageContainer enrage = Replicas.CreateEnrage(enrageKey, spendedAp: 0, stuff);
        return CurrentBattleContext.StartBattle(heroes, enemies, enrage, immortalHeroes, analyticsKey);
    }

    private List<Enemy> GenerateMonstersSquad(string squadKey) =>
        MonsterSquads.GenerateMonstersSquad(squadKey, modelPlayer.ABTesting, modelPlayer.IdGenerator, stuff);
}
