/*
 * Offers each calculated stat by name, by type through the inherited indexer, and in one list. In
 * CreatureStatsSum all three lead to the same objects, whose values change in place, so a caller
 * can keep a reference and subscribe to its OnValueChanged.
 */
namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>The stats of a creature, including its equipment, talismans and buffs.</summary>
public interface ICreatureStatsSum<out TReadOnlyStat> : IStatsHolder<TReadOnlyStat>
{
    TReadOnlyStat Strength { get; }

    TReadOnlyStat Dexterity { get; }

    TReadOnlyStat Technic { get; }

    TReadOnlyStat Speed { get; }

    TReadOnlyStat PhysicalResistanceRating { get; }

    TReadOnlyStat ThermicalResistanceRating { get; }

    TReadOnlyStat ChemicalResistanceRating { get; }

    TReadOnlyStat Endurance { get; }

    TReadOnlyStat HealMultiplier { get; }

    TReadOnlyStat BuffMultiplier { get; }

    TReadOnlyStat AccuracyRating { get; }

    TReadOnlyStat EvasionRating { get; }

    TReadOnlyStat Health { get; }

    TReadOnlyStat CriticalChance { get; }

    TReadOnlyStat PhysicalDamageTakenMultiplier { get; }

    TReadOnlyStat ThermicalDamageTakenMultiplier { get; }

    TReadOnlyStat ChemicalDamageTakenMultiplier { get; }

    TReadOnlyStat ActionCost { get; }

    TReadOnlyStat FirePower { get; }

    TReadOnlyStat ExpDrop { get; }

    TReadOnlyStat SoftDrop { get; }

    TReadOnlyStat ItemDrop { get; }

    /// <summary>
    /// Unlike the stats above, this is a plain number without a change event.
    /// </summary>
    decimal BonusHitChance { get; }

    IReadOnlyList<TReadOnlyStat> Stats { get; }
}
