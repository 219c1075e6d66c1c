namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>An item in the game. Currencies, resources and heroes are not items.</summary>
public interface IItem
{
    InventoryItemEnum ItemType { get; }

    ulong Id { get; }

    string Key { get; }

    RarityEnum Rarity { get; }

    /// <summary>
    /// The weight of a single item in a car's trunk. The weight of a stack is this weight multiplied by the number of its items.
    /// </summary>
    int Weight { get; }
}

/// <summary>An item that can be stacked. The object represents a whole stack of equal items.</summary>
public interface IStackableItem : IItem
{
    int Count { get; }

    void Add(int amount);

    void Subtract(int amount);
}

/// <summary>An item that the player can recycle, which replaces it with other items, resources or currencies.</summary>
public interface IRecyclableItem : IItem
{
    bool CanBeRecycled { get; }
}

/// <summary>An item that the player can throw away, without getting anything for it.</summary>
public interface IDestroyableItem : IItem
{
    bool CanBeDestroyed { get; }
}

/// <summary>An item that the player can lock, so that he does not recycle, destroy or sacrifice it by mistake.</summary>
public interface ILockableItem : IItem
{
    bool IsLocked { get; }

    void Lock();

    void Unlock();
}
