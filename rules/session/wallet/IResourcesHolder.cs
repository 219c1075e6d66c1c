using ResourceAmount = System.Collections.Generic.KeyValuePair<Brassfold.Cinderlot.Model.ResourceEnum, float>;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// The base type of <see cref="IResourcesHolder"/>, without members. Part of the public API. The game itself uses only the derived type.
/// </summary>
public interface IReadOnlyResourcesHolder;

/// <summary>
/// The stores of all resources. If a method gets several amounts and one of them causes an exception, the previous amounts have already
/// been added or subtracted.
/// </summary>
public interface IResourcesHolder : IReadOnlyResourcesHolder
{
    /// <summary>The store of each resource. Changing a store directly raises no event.</summary>
    IReadOnlyDictionary<ResourceEnum, IResourceHolder> Resources { get; }

    void Add(ResourceEnum resourceType, float amount, bool force = false);

    void Add(IEnumerable<ResourceAmount> amount, bool force = false);

    void Subtract(ResourceEnum resourceType, float amount);

    void Subtract(IEnumerable<ResourceAmount> amount);

    void Add(ResourceEnum resourceType, float amount, out ResourcesHolder.AddResult addResult, bool force = false);

    void Add(IEnumerable<ResourceAmount> amount, out ResourcesHolder.AddResult addResult, bool force = false);

    void Subtract(ResourceEnum resourceType, float amount, out ResourcesHolder.SubtractResult subtractResult);

    void Subtract(IEnumerable<ResourceAmount> amount, out ResourcesHolder.SubtractResult subtractResult);

    bool HasResources(ResourceEnum resourceType, float amount);

    bool HasResources(IEnumerable<ResourceAmount> amount);

    bool CanFit(ResourceEnum resourceType, float amount);

    bool CanFit(IEnumerable<ResourceAmount> amount);
}
