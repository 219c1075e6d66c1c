namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A battle played out in advance, and the encounter for which alone it holds.</summary>
public sealed class AnalyzedBattle(Replica outcome, MonsterChip monster)
{
    public Replica Outcome { get; } = outcome;

    public bool HoldsFor(MonsterChip? opponent, IEnumerable<Hero> crew) =>
        ReferenceEquals(opponent, monster) && crew.ToHashSet<Creature>().SetEquals(Outcome.HeroesSquad.Select(hero => hero.CreatureModel));
}
