using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Creatures.Monster;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;

namespace Brassfold.Cinderlot.ViewModel.HeroCard;

/// <summary>Base class for cards of heroes and enemies.</summary>
public abstract class CreatureCardViewModel(ICreature creature) : IHeroViewModel
{
    public ulong Id => creature.Id;

    public string AppearanceKey => creature.AppearanceKey;

    public string Name => creature.Name;

    public RarityEnum Rarity => creature.Rarity;

    public CharacterRoleEnum Role => creature.Role.Value;

    public IReadOnlyModelItem<decimal> Power => creature.Power;

    public IReadOnlyModelItem<decimal> CurrentHealth => creature.Health;

    public decimal MaxHealth => creature.CreatureStatsSum.Health.Value.Value;

    public abstract bool IsHero { get; }

    public abstract IReadOnlyModelItem<string> ClassKey { get; }
}

/// <summary>View-model of a card with one of the player's heroes.</summary>
public class HeroViewModel(IHero hero) : CreatureCardViewModel(hero)
{
    public override bool IsHero => true;

    public override IReadOnlyModelItem<string> ClassKey => hero.Class;
}

/// <summary>View-model of a card with an enemy. The result window of the arena contains such cards.</summary>
public sealed class EnemyHeroViewModel(IEnemy enemy) : CreatureCardViewModel(enemy)
{
    public override bool IsHero => enemy.IsHero;

    public override IReadOnlyModelItem<string> ClassKey => throw new NotImplementedException("An enemy has no class");
}
