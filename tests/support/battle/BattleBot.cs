using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Cinderlot.Tests.Support;

/// <summary>Plays battles like a client. It uses only the data that the server has sent, and does not depend on a connection.</summary>
/// <param name="snapshot">The response to the login. It contains the battle constants and the default tactics.</param>
/// <param name="seed">The random seed for choices that the tactics do not determine.</param>
public sealed class BattleBot(PlayerInitData snapshot, int seed = 1)
{
    private readonly BotConstants constants = new(snapshot.HeroesContainerData.CreatureDataForCalculations);

    public IReadOnlyList<HeroTacticMessage> Tactics { get; } = snapshot.TavernData.HeroesTactics;

    /// <summary>Returns the total power of the heroes. A request to start a battle must contain this number.</summary>
    public decimal PowerOf(IEnumerable<HeroResponse> heroes) => heroes.Sum(hero =>
    {
        var stats = Build(hero).SumStats(buffs: new());
        return PowerStats.All.Sum(type => stats[type].Value * (decimal)hero.CoeffsPower[(int)type]);
    });

    public StartPvpRequest PvpRequest(IReadOnlyList<HeroResponse> heroes) => new(heroes.Select(hero => hero.Id), Tactics, PowerOf(heroes));

    /// <summary>Starts a new battle or continues a running one.</summary>
    /// <param name="start">The start data from the server.</param>
    /// <param name="heroes">The current data of the heroes in the battle. The list may contain other heroes, too.</param>
    public BotBattle CreateBattle(BattleInitData start, IEnumerable<HeroResponse> heroes) =>
        new(start, fighter => Build(heroes.First(hero => hero.Id == fighter.Id)), constants, seed);

    private BotCreature Build(HeroResponse hero) => new(hero, Tactics.First(tactic => tactic.ClassKey == hero.Key), constants);
}
