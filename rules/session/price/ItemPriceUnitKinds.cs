namespace Brassfold.Cinderlot.Lib.Model.Price;

public sealed class ModItemPriceUnit(string itemKey, ModTypeEnum type, RarityEnum rarity, int amount) : ItemPriceUnit(itemKey, amount)
{
    public ModTypeEnum Type => type;

    public RarityEnum Rarity { get; } = Known(rarity);

    public override string ToString() => $"ModItemPriceUnit: ItemKey - {ItemKey}, ModType - {Type}, Rarity - {Rarity}, amount - {Amount}";
}

/// <summary>A number of crafting materials that the player pays as a part of a price.</summary>
public sealed class CraftItemPriceUnit(string itemKey, RarityEnum rarity, int amount) : ItemPriceUnit(itemKey, amount)
{
    public RarityEnum Rarity { get; } = Known(rarity);

    public override string ToString() => $"CraftItemPriceUnit: ItemKey - {ItemKey}, Rarity - {Rarity}, amount - {Amount}";
}

public sealed class ChestItemPriceUnit(string itemKey, RarityEnum rarity, int amount) : ItemPriceUnit(itemKey, amount)
{
    public RarityEnum Rarity { get; } = Known(rarity);

    public override string ToString() => $"ChestItemPriceUnit: ItemKey - {ItemKey}, Rarity - {Rarity}, amount - {Amount}";
}

public sealed class QuestItemPriceUnit(string itemKey, RarityEnum rarity, string graphicsKey, int amount) : ItemPriceUnit(itemKey, amount)
{
    public RarityEnum Rarity => rarity;

    public string GraphicsKey => graphicsKey;

    public override string ToString() => $"QuestItemPriceUnit: key - {ItemKey}, Rariry - {Rarity}, amount - {Amount}";
}

/// <summary>The blueprint that the player uses up when he crafts an item with it.</summary>
public sealed class BlueprintItemPriceUnit(string itemKey, RarityEnum rarity, string graphicsKey, int amount, DrawingType drawingType)
    : ItemPriceUnit(itemKey, amount)
{
    public RarityEnum Rarity => rarity;

    public string GraphicsKey => graphicsKey;

    public DrawingType DrawingType => drawingType;

    public override string ToString() => $"BlueprintItemPriceUnit: key - {ItemKey}, Rariry - {Rarity}, amount - {Amount}";
}

/// <summary>The nanite that is used to reforge an item. This price is neither saved nor sent.</summary>
public sealed class NanitePriceUnit(string itemKey, int amount) : ItemPriceUnit(itemKey, amount);
