namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A design, with which players can craft an item any number of times.</summary>
public sealed class CraftItemTable : BaseItem, ICraftTable, IReceiptMap
{
    [Unique]
    public string Key { get; init; } = "";

    public DrawingType DrawingType { get; init; }

    [DataName("KeyItem")]
    public string ItemKey { get; init; } = "";

    [DataName("KeyRecipe")]
    [RefersTo<CraftItemRecipesTable>]
    public string RecipeKey { get; init; } = "";

    /// <summary>The workshop level that unlocks the design, or 0 if no level does.</summary>
    public int ForgeLevel { get; init; }

    /// <summary>An unused column of the table. The game ignores its value.</summary>
    public int CraftMany { get; init; }
}
