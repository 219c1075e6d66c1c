using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Cinderlot.Tests.Support;

/// <summary>The fighting half of a client. It knows only what the server has sent it, and no transport.</summary>
/// <param name="snapshot">The answer to the login, which has the combat constants and the default tactics.</param>
/// <param name="seed">Decides the choices that the tactics leave open.</param>
public sealed class BattleBot(PlayerInitData snapshot, int seed = 1)
{
    private readonly BotConstants constants = new(snapshot.HeroesContainerData.CreatureDataForCalculations);

    public IReadOnlyList<HeroTacticMessage> Tactics { get; } = snapshot.TavernData.HeroesTactics;

    /// <summary>The sum that a request to start a battle must name.</summary>
    public decimal PowerOf(IEnumerable<HeroResponse> heroes) => heroes.Sum(hero =>
    {
        var stats = Build(hero).SumStats(buffs: new());
        return PowerStats.All.Sum(type => stats[type].Value * (decimal)hero.CoeffsPower[(int)type]);
    });

    public StartPvpRequest PvpRequest(IReadOnlyList<HeroResponse> heroes) => new(heroes.Select(hero => hero.Id), Tactics, PowerOf(heroes));

    /// <summary>Takes up a new battle or a running one.</summary>
    /// <param name="start">Its start data.</param>
    /// <param name="heroes">The heroes who fight in it as they are now; others may be among them.</param>
    public BotBattle Enter(BattleInitData start, IEnumerable<HeroResponse> heroes) =>
        new(start, fighter => Build(heroes.First(hero => hero.Id == fighter.Id)), constants, seed);

    private BotCreature Build(HeroResponse hero) => new(hero, Tactics.First(tactic => tactic.ClassKey == hero.Key), constants);
}
