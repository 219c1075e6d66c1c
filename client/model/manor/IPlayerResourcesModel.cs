namespace Brassfold.Cinderlot.Model.Manor;

/// <summary>All resources of the player: those in the manor's storages, and the arena tickets.</summary>
public interface IPlayerResourcesModel
{
    event Action OnResourceSubtract;

    IReadOnlyDictionary<ResourceEnum, IReadOnlyModelItem<float>> Resources { get; }

    void Subtract(ResourceEnum type, float amount);

    /// <summary>Adds all amounts, even if they exceed the capacity.</summary>
    void AddResources(IEnumerable<(ResourceEnum Type, float Amount)> resources);

    /// <summary>Adds an amount of a resource to its storage.</summary>
    /// <param name="type">The resource.</param>
    /// <param name="amount">The amount to add.</param>
    /// <param name="force">Whether the amount above the storage's capacity is kept. Otherwise it is lost.</param>
    void AddResources(ResourceEnum type, float amount, bool force);

    void SetResources(ResourceEnum type, float amount);

    /// <summary>Returns how many gems the player must pay for at least this amount of a resource.</summary>
    int GetConvertationPrice(ResourceEnum resource, int amountRequared);
}
