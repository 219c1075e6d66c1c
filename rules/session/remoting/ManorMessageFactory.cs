/*
 * Builds messages about stored resources, the buildings that hold them, and the results of
 * upgrading the manor or one building. The methods only read the model at the time of the call.
 * The CreateUpgrade overloads therefore belong after the upgrade: levels and the next price come
 * from the model, while the price already paid must be passed in.
 */
namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Describes the manor's buildings and upgrades to the client.</summary>
public static class ManorMessageFactory
{
    public static IEnumerable<Msg.ResourceInfoResponse> Create(IReadOnlyDictionary<ResourceEnum, float> amounts) =>
        amounts.Select(pair => new Msg.ResourceInfoResponse((int)pair.Key, pair.Value));

    /// <summary>
    /// NextStorage decides two fields together: if it is null, IsMaxValue is true and
    /// NextLevelCapacity is -1. UpgradePrice must not be null even then, because
    /// PriceMessageFactory throws for a null price.
    /// </summary>
    public static Msg.ManorBuildingInfoResponse Create(ManorBuilding building) => new()
    {
        BuildingType = (int)building.ResourceType,
        Level = building.Level,
        CurrentLevelCapacity = building.Capacity,
        NextLevelCapacity = NextCapacity(building),
        Workers = building.Workers,
        MaxWorkers = building.MaxWorkers,
        ContainedResourcesCount = building.Amount,
        IsMaxValue = building.NextStorage is null,
        UpgradeCost = PriceMessageFactory.Create(building.UpgradePrice),
        Efficacy = building.Efficacy,
    };

    /// <summary>
    /// Describes the arena tickets as a building without workers, because the client expects a building for each resource.
    /// </summary>
    public static Msg.ManorBuildingInfoResponse CreateArenaStore(IReadOnlyResourceHolder tickets, IStuff stuff) => new()
    {
        BuildingType = (int)tickets.ResourceType,
        CurrentLevelCapacity = tickets.Capacity,
        NextLevelCapacity = tickets.Capacity,
        ContainedResourcesCount = tickets.Amount,
        IsMaxValue = true,
        UpgradeCost = new(),
        Efficacy = stuff.GlobalVariables.Arena.ArenaAttentionAmount,
    };

    /// <summary>
    /// A manor without a next upgrade has no cost. The check turns that into a missing message,
    /// where passing the null on would throw.
    /// </summary>
    public static Msg.PriceMessage? CreateUpgradePrice(Manor manor) =>
        manor.NextLevelUpgradeCost is { } price ? PriceMessageFactory.Create(price) : null;

    public static Msg.ManorPumpingResponse CreateUpgrade(Manor manor, Price paid, ItemsHolder.TakeResult taken, IStuff stuff) => new()
    {
        CurrentLevel = manor.Level,
        CurrentLevelWorkersCount = manor.WorkersCount,
        IsMaxLevel = manor.IsMaxLevel,
        NextLevelWorkersCount = manor.NextLevelWorkes,
        UpgradePrice = CreateUpgradePrice(manor),
        SpendedResources = PriceMessageFactory.Create(paid),
        InventoryChanges = ItemsHolderChangeMessageFactory.Create(stuff, taken),
    };

    /// <summary>
    /// The same test of NextStorage as in the description of a building marks the last level, so
    /// both messages agree about it.
    /// </summary>
    public static Msg.ManorStoragePumpingResponse CreateUpgrade(ManorBuilding building, Price paid) => new()
    {
        CurrentLevel = building.Level,
        CurrentLevelCapacity = building.Capacity,
        IsMaxLevel = building.NextStorage is null,
        NextLevelCapacity = NextCapacity(building),
        StorageUpgardeCost = PriceMessageFactory.Create(building.UpgradePrice),
        SpendedResources = PriceMessageFactory.Create(paid),
        StorageType = (int)building.ResourceType,
    };

    /// <summary>
    /// Looks up the capacity for the building's own resource in the next storage. Without a next
    /// storage the lookup is skipped and the result is -1, which differs from a real capacity of 0.
    /// </summary>
    private static int NextCapacity(ManorBuilding building) => building.NextStorage?.Capacity[building.ResourceType] ?? -1;
}
