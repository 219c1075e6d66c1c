namespace Brassfold.Cinderlot.Model.Items;

public interface IChestItem : IStackableItem, IRecyclableItem, IAnimationHavingItem
{
    string GraphicsKey { get; }
}

/// <summary>A chest. The player opens it by recycling it.</summary>
public sealed class ChestItem(ulong id, string key, int weight, RarityEnum rarity, int count, string graphicsKey, string animationKey)
    : StackableItem(id, key, weight, rarity, count), IChestItem
{
    public override InventoryItemEnum EnumType => InventoryItemEnum.Chest;

    public string GraphicsKey { get; } = graphicsKey;

    public string AnimationKey { get; } = animationKey;

    public IReadOnlyModelItem<bool> CanBeRecycled { get; } = new ModelItem<bool>(true);
}
