namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A blueprint from which an item can be made once.</summary>
public sealed class CraftItemBlueprintMap : BaseItem, IBlueprintMap
{
    [Unique]
    public string Key { get; init; } = "";

    public string ItemKey { get; init; } = "";

    [DataName("ItemRecipe")]
    public string RecipeKey { get; init; } = "";

    public RarityEnum Rarity { get; init; }

    /// <summary>Not read.</summary>
    public int CraftMany { get; init; }

    /// <summary>The coins that recycling gives.</summary>
    [DataName("SalvageAmount")]
    public int SalvageSoft { get; init; }

    /// <summary>The workshop level whose upgrade grants the blueprint.</summary>
    public int ForgeLevel { get; init; }

    public DrawingType DrawingType { get; init; }
}
