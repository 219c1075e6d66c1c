namespace Brassfold.Cinderlot.Lib;

// PENDING(heroes)
public sealed partial class ServerSession
{
    private Msg.BattleInitData? GetBattleStartData() => null;

    private Msg.BattleInitData StartBattle(
        IEnumerable<Creature> heroes, IEnumerable<Creature> enemies, string enrageKey, BattleStateEnum state, bool immortalHeroes, string key) => new();

    private List<Enemy> GenerateMonstersSquad(string squadKey) => [];
}
