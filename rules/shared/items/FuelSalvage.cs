namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The keys of all chests that can be converted to fuel.</summary>
public static class FuelSalvage
{
    public static IReadOnlyList<string> Keys { get; } = ["salvage_fuel_1", "salvage_fuel_2", "salvage_fuel_3", "salvage_fuel_4"];
}
