namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The forecast of a battle, and the encounter to which it applies.</summary>
public sealed class AnalyzedBattle(Replica outcome, MonsterChip monster)
{
    public Replica Outcome { get; } = outcome;

    public bool AppliesTo(MonsterChip? opponent, IEnumerable<Hero> crew) =>
        ReferenceEquals(opponent, monster) && crew.ToHashSet<Creature>().SetEquals(Outcome.HeroesSquad.Select(hero => hero.CreatureModel));
}
