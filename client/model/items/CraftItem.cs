namespace Brassfold.Cinderlot.Model.Items;

public interface ICraftItem : IStackableItem
{
    CraftMaterialTypes CraftItemType { get; }
}

/// <summary>A crafting material.</summary>
public sealed class CraftItem(ulong id, string key, int weight, RarityEnum rarity, int count)
    : StackableItem(id, key, weight, rarity, count), ICraftItem
{
    public override InventoryItemEnum EnumType => InventoryItemEnum.CraftItem;

    /// <summary>The type of the crafting material. It is always the same, because the server does not send it.</summary>
    public CraftMaterialTypes CraftItemType => CraftMaterialTypes.Armorplate;
}
