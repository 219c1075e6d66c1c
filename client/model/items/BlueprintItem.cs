using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Items;

public interface IBlueprintItem : IStackableItem, IRecyclableItem
{
    string ReceiptKey { get; }
    IProduct Product { get; }
    int ModAmount { get; }
}

/// <summary>A blueprint. Crafting one item uses it up.</summary>
public sealed class BlueprintItem(
    ulong id, string key, RarityEnum rarity, int weight, int count, string receiptKey, IProduct product, int modAmount)
    : StackableItem(id, key, weight, rarity, count), IBlueprintItem
{
    public override InventoryItemEnum EnumType => InventoryItemEnum.Blueprint;

    public string ReceiptKey { get; } = receiptKey;

    public IProduct Product { get; } = product;

    public int ModAmount { get; } = modAmount;

    public IReadOnlyModelItem<bool> CanBeRecycled { get; } = new ModelItem<bool>(true);
}
