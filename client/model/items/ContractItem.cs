namespace Brassfold.Cinderlot.Model.Items;

public interface IContractItem : IStackableItem, IRecyclableItem
{
    string GraphicsKey { get; }
}

/// <summary>A contract with which the player gets new recruits in the tavern.</summary>
public sealed class ContractItem(ulong id, string key, int weight, int count, RarityEnum rarity, string graphicsKey)
    : StackableItem(id, key, weight, rarity, count), IContractItem
{
    public override InventoryItemEnum EnumType => InventoryItemEnum.Contract;

    public string GraphicsKey { get; } = graphicsKey;

    public IReadOnlyModelItem<bool> CanBeRecycled { get; } = new ModelItem<bool>(true);
}
