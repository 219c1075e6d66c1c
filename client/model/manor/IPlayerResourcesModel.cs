namespace Brassfold.Cinderlot.Model.Manor;

/// <summary>All resources of the player, which lie in the manor's storages.</summary>
public interface IPlayerResourcesModel
{
    event Action OnResourceSubtract;

    IReadOnlyDictionary<ResourceEnum, IReadOnlyModelItem<float>> Resources { get; }

    void Subtract(ResourceEnum type, float amount);

    /// <summary>Adds each amount, also past the capacity.</summary>
    void AddResources(IEnumerable<(ResourceEnum Type, float Amount)> resources);

    /// <param name="type">The resource.</param>
    /// <param name="amount">How much is added.</param>
    /// <param name="force">Keeps what exceeds the storage's capacity, which is dropped otherwise.</param>
    void AddResources(ResourceEnum type, float amount, bool force);

    void SetResources(ResourceEnum type, float amount);

    /// <summary>The hard currency that buys at least this much of a resource.</summary>
    int GetConvertationPrice(ResourceEnum resource, int amountRequared);
}
