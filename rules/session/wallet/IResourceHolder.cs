namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>How much of one resource is stored, and how much could be.</summary>
public interface IReadOnlyResourceHolder
{
    ResourceEnum ResourceType { get; }

    int Capacity { get; }

    /// <summary>May lie above the capacity: gifts are never cut.</summary>
    float Amount { get; }
}

/// <summary>The store of one resource.</summary>
public interface IResourceHolder : IReadOnlyResourceHolder
{
    void SetCapacity(int value, bool force = false);

    /// <summary>Adds as much as fits or, with force, all of it.</summary>
    void Add(float amount, bool force = false);

    void Subtract(float amount);
}
