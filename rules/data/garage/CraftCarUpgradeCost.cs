namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One ingredient for a car upgrade.</summary>
public sealed class CraftCarUpgradeCost : IngredientRow
{
    [Indexed]
    [RefersTo<CraftCarUpgradeTable>]
    public string UpgradeKey { get; init; } = "";
}
