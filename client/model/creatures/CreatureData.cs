/*
 * Carries the values that the constructor of Creature copies into a new creature. The positional
 * ones are mandatory; the others have defaults, so a creature can start without skills or items.
 */
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Creatures.Hero;

/// <summary>The data from which a hero or an enemy is created.</summary>
public sealed record CreatureData(ulong Id, string Key, string Name, IEnumerable<Stat> BaseStats)
{
    public string AppearanceKey { get; init; } = "";

    public RarityEnum Rarity { get; init; }

    public CharacterRoleEnum Role { get; init; } = CharacterRoleEnum.None;

    public IReadOnlyList<Skill> Skills { get; init; } = [];

    /// <summary>
    /// The key is the slot. Talismans go into a separate dictionary, so both may use the same
    /// number.
    /// </summary>
    public IEnumerable<KeyValuePair<int, IEquipmentItem>> Equipment { get; init; } = [];

    public IEnumerable<KeyValuePair<int, ITalismanItem>> Talismans { get; init; } = [];
}
