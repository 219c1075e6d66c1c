namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The items that can be converted to fuel.</summary>
public static class FuelSalvage
{
    public static IReadOnlyList<string> Keys { get; } = ["salvage_fuel_1", "salvage_fuel_2", "salvage_fuel_3", "salvage_fuel_4"];
}
