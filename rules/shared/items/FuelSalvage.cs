namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The keys of the chests that players can distil into fuel during an expedition.</summary>
public static class FuelSalvage
{
    public static IReadOnlyList<string> Keys { get; } = ["salvage_fuel_1", "salvage_fuel_2", "salvage_fuel_3", "salvage_fuel_4"];
}
