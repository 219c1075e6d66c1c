using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A hero or monster with the properties that do not change during a battle.</summary>
public interface ICreature
{
    /// <summary>The number that identifies the creature within its squad. A hero and a monster can have the same ID.</summary>
    ulong Id { get; }

    string Key { get; }

    /// <summary>The English name of a hero, which the client translates with <c>HeroNames.Show</c>, or the key of a monster.</summary>
    string Name { get; }

    string AppearanceKey { get; }

    RarityEnum Rarity { get; }

    CharacterRoleEnum Role { get; }

    ICreatureConstants CreatureConstants { get; }

    IReadOnlyList<Skill> Skills { get; }
}

/// <summary>A creature that can fight in the player's squad.</summary>
public interface IHeroCreature : ICreature;

/// <summary>A creature in the enemy squad.</summary>
public interface IEnemyCreature : ICreature
{
    string Faction { get; }
}
