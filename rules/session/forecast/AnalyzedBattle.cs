namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The predicted result of a battle against monsters on the map.</summary>
public sealed class AnalyzedBattle(Replica outcome, MonsterChip monster)
{
    public Replica Outcome { get; } = outcome;

    public bool AppliesTo(MonsterChip? opponent, IEnumerable<Hero> crew) =>
        ReferenceEquals(opponent, monster) && crew.ToHashSet<Creature>().SetEquals(Outcome.HeroesSquad.Select(hero => hero.CreatureModel));
}
