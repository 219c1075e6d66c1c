/*
 * Keeps one ResourceHolder per owned resource type and adds what a single store lacks: change
 * events, operations on several resources, and results for the caller. The constructor fixes the
 * set of types, and Store rejects others. The list overloads of Add and Subtract go through the
 * single-resource ones, which change the store first and then call Announce. HasResources and
 * CanFit only read, so a caller can test an amount before changing anything.
 */
using ResourceAmount = System.Collections.Generic.KeyValuePair<Brassfold.Cinderlot.Model.ResourceEnum, float>;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The player's stores of fuel, raw materials and arena energy.</summary>
public sealed class ResourcesHolder : IResourcesHolder
{
    /// <summary>Creates empty stores with the capacities of the first level.</summary>
    public ResourcesHolder(IStuff stuff) =>
        Resources = OwnedResources.All.ToDictionary(
            type => type, IResourceHolder (type) => new ResourceHolder(type, FirstCapacity(type, stuff)));

    /// <summary>
    /// Raised after each successful change made through this class, once per entry of a list. It
    /// carries the new total, not the difference.
    /// </summary>
    public event ItemsCountChangedDelegate? OnItemsCountChanged;

    public IReadOnlyDictionary<ResourceEnum, IResourceHolder> Resources { get; }

    /// <summary>Creates the stores of a new player.</summary>
    public static ResourcesHolder InitDefaultData(IStuff stuff)
    {
        var holder = new ResourcesHolder(stuff);
        // Forced because these fixed amounts need not fit the first level's capacity; an unforced
        // Add would silently cut them to it.
        holder.Add(ResourceEnum.Fuel, 300, force: true);
        holder.Add(ResourceEnum.Scrap, 1000, force: true);
        holder.Add(ResourceEnum.Parts, 500, force: true);
        holder.Add(ResourceEnum.ElectronicParts, 300, force: true);
        // Needs no force: FirstCapacity uses the same ArenaAttentionMax as the capacity, so this
        // store starts exactly full.
        holder.Add(ResourceEnum.ArenaInterst, stuff.GlobalVariables.Arena.ArenaAttentionMax);
        return holder;
    }

    /// <summary>
    /// Announces the total even if the store was full and nothing changed.
    /// </summary>
    public void Add(ResourceEnum resourceType, float amount, bool force = false)
    {
        Store(resourceType).Add(amount, force);
        Announce(resourceType);
    }

    public void Add(IEnumerable<ResourceAmount> amount, bool force = false) => Add(amount, out _, force);

    public void Add(ResourceEnum resourceType, float amount, out AddResult addResult, bool force = false) =>
        Add([new(resourceType, amount)], out addResult, force);

    public void Add(IEnumerable<ResourceAmount> amount, out AddResult addResult, bool force = false)
    {
        ArgumentNullException.ThrowIfNull(amount);
        Dictionary<ResourceEnum, float> added = [];
        foreach ((ResourceEnum type, float share) in amount)
        {
            Add(type, share, force);
            // Records the requested share, not what fitted: adding 30 to a store with room for 10
            // reports 30. A type that occurs twice gets one entry.
            added.CreateOrAdd(type, share);
        }

        // The totals are read after the loop, so they include the effect of all entries.
        addResult = new AddResult([.. added], AmountsOf(added.Keys));
    }

    public void Subtract(ResourceEnum resourceType, float amount)
    {
        Store(resourceType).Subtract(amount);
        Announce(resourceType);
    }

    public void Subtract(IEnumerable<ResourceAmount> amount) => Subtract(amount, out _);

    public void Subtract(ResourceEnum resourceType, float amount, out SubtractResult subtractResult) =>
        Subtract([new(resourceType, amount)], out subtractResult);

    public void Subtract(IEnumerable<ResourceAmount> amount, out SubtractResult subtractResult)
    {
        ArgumentNullException.ThrowIfNull(amount);
        Dictionary<ResourceEnum, float> subtracted = [];
        foreach ((ResourceEnum type, float share) in amount)
        {
            Subtract(type, share);
            subtracted.CreateOrAdd(type, share);
        }

        // Unlike Add, which returns an empty result for an empty list, Subtract rejects one.
        // Checking after the loop means that the sequence is enumerated only once.
        if (subtracted.Count == 0) throw new ArgumentException("Amount is empty", nameof(amount));
        subtractResult = new SubtractResult([.. subtracted], AmountsOf(subtracted.Keys));
    }

    public bool HasResources(ResourceEnum resourceType, float amount)
    {
        // The lookup comes first, so an unknown type throws KeyNotFoundException even if the
        // amount is negative too.
        IResourceHolder store = Store(resourceType);
        if (amount < 0) throw new ArgumentException(FormattableString.Invariant($"Amount must be positive: {amount}"), nameof(amount));
        return amount <= store.Amount;
    }

    /// <summary>
    /// Each entry is compared with its store separately, and an empty list gives true.
    /// </summary>
    public bool HasResources(IEnumerable<ResourceAmount> amount) => amount.All(pair => HasResources(pair.Key, pair.Value));

    public bool CanFit(ResourceEnum resourceType, float amount)
    {
        // In an overfull store even 0 does not fit: with 120 stored and capacity 100, the room is
        // -20, and 0 <= -20 is false.
        float room = RoomFor(resourceType);
        ResourceHolder.RequireNotNegative(amount);
        return amount <= room;
    }

    public bool CanFit(IEnumerable<ResourceAmount> amount) => amount.All(pair => CanFit(pair.Key, pair.Value));

    /// <summary>The remaining space in a store. It is negative if the store contains more than its capacity.</summary>
    public float RoomFor(ResourceEnum resourceType) => Store(resourceType).Capacity - Store(resourceType).Amount;

    public override string ToString() =>
        "Resources:" + string.Concat(Resources.Select(pair => FormattableString.Invariant($"\n{pair.Key}: {pair.Value.Amount:G7}")));

    /// <summary>
    /// Arena energy takes its capacity from the global variables, the other types from storage
    /// level 1. A missing level or type throws, so the constructor fails instead of creating a
    /// store without a proper limit.
    /// </summary>
    private static int FirstCapacity(ResourceEnum type, IStuff stuff)
    {
        if (type == ResourceEnum.ArenaInterst) return stuff.GlobalVariables.Arena.ArenaAttentionMax;

        return stuff.Get<StuffBarrackStorage>().Find(1) is { } level && level.Capacity.TryGetValue(type, out int capacity)
            ? capacity
            : throw new NotImplementedException($"ResourcesHolder capacity for {type}");
    }

    private IResourceHolder Store(ResourceEnum type) =>
        Resources.GetValueOrDefault(type) ?? throw new KeyNotFoundException($"Resource type {type} does not exist in dictionary");

    private ResourceAmount[] AmountsOf(IEnumerable<ResourceEnum> types) =>
        [.. types.Select(type => new ResourceAmount(type, Store(type).Amount))];

    /// <summary>
    /// The event carries whole numbers, so the fraction is cut off: 12.9 is announced as 12, while
    /// the store keeps 12.9.
    /// </summary>
    private void Announce(ResourceEnum type) =>
        OnItemsCountChanged?.Invoke(new() { [type.ToString()] = int.CreateSaturating(Store(type).Amount) });

    /// <summary>
    /// The amounts that the caller wanted to add, even if they did not fit completely, and the resulting amounts in the stores.
    /// </summary>
    public sealed record AddResult(IReadOnlyList<ResourceAmount> AddedResources, IReadOnlyList<ResourceAmount> ChangedResources);

    /// <summary>The subtracted amounts, and the resulting amounts in the stores.</summary>
    public sealed record SubtractResult(IReadOnlyList<ResourceAmount> SubtractedResources, IReadOnlyList<ResourceAmount> ChangedResources);
}
