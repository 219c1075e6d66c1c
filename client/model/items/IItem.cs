namespace Brassfold.Cinderlot.Model.Items;

public interface IRarityHavingItem
{
    RarityEnum Rarity { get; }
}

/// <summary>Anything that the player can keep in the warehouse, a trunk or a hero's slots.</summary>
public interface IItem : IRarityHavingItem, INewNotificationEntity
{
    InventoryItemEnum EnumType { get; }
    ulong Id { get; }
    string Key { get; }

    /// <summary>Of one unit.</summary>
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
