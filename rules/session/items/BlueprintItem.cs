namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A stack of blueprints. The first blueprint unlocks its recipe, and each use of the recipe consumes one blueprint.</summary>
public sealed class BlueprintItem(
    ulong id, string key, RarityEnum rarity, int weight, int count, int salvageSoft, string receiptKey, Product product, int modAmount)
    : StackableItem(id, key, rarity, weight, count), IRecyclableItem, IDestroyableItem
{
    public override InventoryItemEnum ItemType => InventoryItemEnum.Blueprint;

    public string ReceiptKey => receiptKey;

    public Product Product => product;

    public int SalvageSoft => salvageSoft;

    public int ModAmount => modAmount;

    public bool CanBeRecycled => true;

    public bool CanBeDestroyed => true;
}
