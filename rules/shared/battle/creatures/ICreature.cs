using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>What the battle rules know of a hero or a monster beyond one battle.</summary>
public interface ICreature
{
    /// <summary>Unique within a squad only: a hero and a monster may share an id.</summary>
    ulong Id { get; }

    string Key { get; }

    /// <summary>In English, as the tables have it. What a player reads is made of it (<c>HeroNames.Show</c>).</summary>
    string Name { get; }

    string AppearanceKey { get; }

    RarityEnum Rarity { get; }

    CharacterRoleEnum Role { get; }

    ICreatureConstants CreatureConstants { get; }

    IReadOnlyList<Skill> Skills { get; }
}

/// <summary>A creature of the player's squad.</summary>
public interface IHeroCreature : ICreature;

/// <summary>A creature of the opposing squad.</summary>
public interface IEnemyCreature : ICreature
{
    string Faction { get; }
}
