namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Anything that the player owns and that is no currency, resource or hero.</summary>
public interface IItem
{
    InventoryItemEnum ItemType { get; }

    ulong Id { get; }

    string Key { get; }

    RarityEnum Rarity { get; }

    /// <summary>The weight of one unit in a car's trunk.</summary>
    int Weight { get; }
}

/// <summary>An item that stands for several equal units.</summary>
public interface IStackableItem : IItem
{
    int Count { get; }

    void Add(int amount);

    void Subtract(int amount);
}

/// <summary>An item that can be turned back into resources or, for a chest, into its content.</summary>
public interface IRecyclableItem : IItem
{
    bool CanBeRecycled { get; }
}

/// <summary>An item that can be thrown away.</summary>
public interface IDestroyableItem : IItem
{
    bool CanBeDestroyed { get; }
}

/// <summary>An item that the player can protect from his own mistakes.</summary>
public interface ILockableItem : IItem
{
    bool IsLocked { get; }

    void Lock();

    void Unlock();
}
