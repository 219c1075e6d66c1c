namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The stored amount and the capacity of a resource.</summary>
public interface IReadOnlyResourceHolder
{
    ResourceEnum ResourceType { get; }

    int Capacity { get; }

    /// <summary>The stored amount. It can exceed the capacity, for example after a purchase.</summary>
    float Amount { get; }
}

/// <summary>The store of one resource.</summary>
public interface IResourceHolder : IReadOnlyResourceHolder
{
    void SetCapacity(int value, bool force = false);

    /// <summary>Adds as much of the amount as fits into the store. With force, adds the complete amount.</summary>
    void Add(float amount, bool force = false);

    void Subtract(float amount);
}
