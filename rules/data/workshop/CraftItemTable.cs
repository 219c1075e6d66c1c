namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A design from which an item can be made again and again.</summary>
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

    /// <summary>The workshop level that teaches it.</summary>
    public int ForgeLevel { get; init; }

    /// <summary>Not read.</summary>
    public int CraftMany { get; init; }
}
