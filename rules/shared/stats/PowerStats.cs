using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>
/// Defines the stats from which a hero's power is calculated. Client and server must add them in this order, because decimals are rounded.
/// </summary>
public static class PowerStats
{
    public static ImmutableArray<StatType> All { get; } =
    [
        StatType.PhysicalResistance, StatType.ThermicalResistance, StatType.ChemicalResistance,
        StatType.Strength, StatType.Dexterity, StatType.Endurance, StatType.Technic, StatType.Speed, StatType.FirePower,
    ];
}
