using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>The stats that make up a hero's power, in the order in which client and server add them.</summary>
public static class PowerStats
{
    public static ImmutableArray<StatType> All { get; } =
    [
        StatType.PhysicalResistance, StatType.ThermicalResistance, StatType.ChemicalResistance,
        StatType.Strength, StatType.Dexterity, StatType.Endurance, StatType.Technic, StatType.Speed, StatType.FirePower,
    ];
}
