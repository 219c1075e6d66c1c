namespace Brassfold.Cinderlot.Model.Items;

public interface IRarityHavingItem
{
    RarityEnum Rarity { get; }
}

/// <summary>An item, for example in the warehouse, in the trunk of a car or in a slot of a hero.</summary>
public interface IItem : IRarityHavingItem, INewNotificationEntity
{
    InventoryItemEnum EnumType { get; }
    ulong Id { get; }
    string Key { get; }

    /// <summary>The weight of one item. The weight of a stack is this value multiplied by the number of its items.</summary>
    int Weight { get; }

    int Units => 1;
}

public interface IStackableItem : IItem
{
    IReadOnlyModelItem<int> Count { get; }

    int IItem.Units => Count.Value;
}

public interface ILockableItem : IItem
{
    IReadOnlyModelItem<bool> IsLocked { get; }

    void SetIsLocked(bool isLocked);
}

public interface IRecyclableItem : IItem
{
    IReadOnlyModelItem<bool> CanBeRecycled { get; }
}

public interface IAnimationHavingItem
{
    string AnimationKey { get; }
}
