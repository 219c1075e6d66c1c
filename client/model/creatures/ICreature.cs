/*
 * Extends the creature of the shared battle code with values that views can observe, so that the
 * same view code can present a hero or an enemy.
 */
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Creatures.Hero;

/// <summary>A hero or an enemy, with observable values for the views.</summary>
public interface ICreature : Shared.Battle.ICreature
{
    string LichIconPath { get; }
    ICreatureStatsSum CreatureStatsSum { get; }
    /// <summary>
    /// Role and Skills hide the shared members of the same name. Code that holds this interface
    /// gets observable items, while code that holds the shared interface still gets the members
    /// declared there.
    /// </summary>
    new IReadOnlyModelItem<CharacterRoleEnum> Role { get; }
    new IReadOnlyModelItem<IReadOnlyList<Skill>> Skills { get; }
    IReadOnlyModelItem<decimal> Health { get; }
    IReadOnlyModelItemDictionary<StatType, IStat> CreatureStats { get; }
    IReadOnlyModelItem<decimal> Power { get; }
    IStatsProvidersHolder EquipmentStats { get; }
    IStatsProvidersHolder TalismansStats { get; }
    IReadOnlyModelItemDictionary<int, IEquipmentItem> Equipment { get; }
    IReadOnlyModelItemDictionary<int, ITalismanItem> Talismans { get; }
}
