namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The salvage that can be distilled into fuel for the car.</summary>
public static class FuelSalvage
{
    public static IReadOnlyList<string> Keys { get; } = ["salvage_fuel_1", "salvage_fuel_2", "salvage_fuel_3", "salvage_fuel_4"];
}
