using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.Model.Creatures.Monster;

public interface IEnemy : ICreature, Shared.Battle.IEnemyCreature
{
    /// <summary>Whether the enemy is a hero, as in the arena. Otherwise it is a monster.</summary>
    bool IsHero { get; }

    bool IsBoss { get; }
}

/// <summary>An opponent. It is created for each battle and has full health at the start.</summary>
public sealed class Enemy : Creature, IEnemy
{
    public Enemy(CreatureData data, ICreatureConstants constants, decimal bonusHitChance, decimal power, bool isHero, bool isBoss)
        : base(data, constants, bonusHitChance)
    {
        // The name of a monster is a localisation key, unlike that of a hero.
        if (!isHero) Name += "_name";
        IsHero = isHero;
        IsBoss = isBoss;
        Power = new ModelItem<decimal>(power);
        Health = new ModelItem<decimal>(Sum.Health.Value.Value);
    }

    public override IReadOnlyModelItem<decimal> Health { get; }

    public override IReadOnlyModelItem<decimal> Power { get; }

    public bool IsHero { get; }

    public bool IsBoss { get; }

    public string Faction => "";
}
