/*
 * Keeps the barracks level and one building for each resource in OwnedResources.Made, and limits
 * how workers are spread over them. Both public constructors pass through the private one, which
 * fits saved data to the current tables. Busy and free workers are computed from the buildings, so
 * AddWorkers and RemoveWorkers change only a building's own count. Costs are only reported here:
 * the caller must check and pay the price before it calls LevelUp.
 */
namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Manages the player's production. Workers live in the barracks, and each resource that they make has its own building.</summary>
public sealed partial class Manor
{
    /// <summary>The minimum length of a production cycle, in seconds.</summary>
    public const float TickIntervalMin = 1;

    /// <summary>
    /// Only the scrap building starts with places. The others get a maximum of 0 from Build and
    /// accept no workers until AddMaxWorkers raises it.
    /// </summary>
    private const int StartingScrapPlaces = 2;

    private readonly IStuff stuff;
    private readonly IResourcesHolder resources;
    private readonly TimeProvider clock;

    /// <summary>Creates the manor of a new player. Its first cycle is already finished.</summary>
    public Manor(IStuff stuff, Services.Services services, IResourcesHolder resources, TimeProvider clock)
        : this(
            level: 1, [new() { Type = (int)ResourceEnum.Scrap, Level = 1, MaxWorkers = StartingScrapPlaces }],
            new TimerInterval(clock, GetDeliveryInterval(services, stuff), quantized: true, mustBeReady: true), stuff, resources, clock)
    {
    }

    /// <summary>Creates the manor from the saved record, but does not set the capacities of the stores.</summary>
    public Manor(Save.V10.Manor saved, IStuff stuff, Services.Services services, IResourcesHolder resources, TimeProvider clock)
        : this(
            saved.Level, saved.Buildings,
            new TimerInterval(clock, GetDeliveryInterval(services, stuff), Utc(saved.DeliveryTimer.LastTime)), stuff, resources, clock)
    {
        // Without a saved boost, AdsBoostTimer is not set here. The saved interval is in ticks, so
        // 600,000,000 means one minute.
        if (saved.AdsBoostTimerNew is { } boost)
            AdsBoostTimer = new TimerInterval(clock, new TimeSpan(boost.Interval), Utc(boost.LastTime));
    }

    private Manor(
        int level, IList<Save.V8.Building> buildings, TimerInterval deliveryTimer, IStuff stuff, IResourcesHolder resources,
        TimeProvider clock)
    {
        // These fields must be set before Levels and Build are used below, because both read them.
        this.stuff = stuff;
        this.resources = resources;
        this.clock = clock;
        // A saved level above the table's last row is lowered to it, so 12 becomes 10 if the table
        // ends at 10. WorkersCount needs a row for this level.
        Level = Math.Min(level, Levels.Max(row => row.Level));
        // Iterates over the produced resources, not the saved list. A resource without a saved
        // building still gets one, a saved building of another type is dropped, and the first of
        // several with the same type wins.
        Buildings = OwnedResources.Made.ToDictionary(
            type => type, type => Build(type, buildings.FirstOrDefault(saved => saved.Type == (int)type)));
        DeliveryTimer = deliveryTimer;
        ResourceConvertationRates = ReadRates(stuff);
    }

    /// <summary>The level of the barracks.</summary>
    public int Level { get; private set; }

    public bool IsMaxLevel => !Levels.Has(Level + 1);

    public int WorkersCount => Levels.Row(Level).WorkerAmount;

    public int BusyWorkers => Buildings.Values.Sum(building => building.Workers);

    public int FreeWorkers => WorkersCount - BusyWorkers;

    /// <summary>The number of workers after the next upgrade of the barracks, or -1 if they have reached their highest level.</summary>
    public int NextLevelWorkes => Levels.Find(Level + 1)?.WorkerAmount ?? -1;

    /// <summary>
    /// Null at the highest level, which PumpManor uses as its test for whether an upgrade exists.
    /// </summary>
    public Price.Price? NextLevelUpgradeCost => IsMaxLevel ? null : stuff.GetUpgradeBuildingPrice(BuildingUpgradeType.Barracks, Level + 1);

    public IReadOnlyDictionary<ResourceEnum, ManorBuilding> Buildings { get; }

    /// <summary>The price in gems for one unit of each resource.</summary>
    public IReadOnlyDictionary<ResourceEnum, float> ResourceConvertationRates { get; }

    private Table<StuffManorLevel> Levels => stuff.Get<StuffManorLevel>();

    public ManorBuilding GetBuilding(ResourceEnum type) =>
        Buildings.GetValueOrDefault(type) ?? throw new NullReferenceException($"not has building with type: {type}");

    public void LevelUp() => Level = Levels.Row(Level + 1).Level;

    /// <summary>
    /// The checks all come before the assignment, so a rejected call changes nothing. With 3
    /// workers and a maximum of 5, adding 2 is accepted and adding 3 throws, even if more are free.
    /// </summary>
    public void AddWorkers(ResourceEnum type, int count)
    {
        ManorBuilding building = GetBuilding(type);
        // A negative count would pass both limits below and take workers out of the building.
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        if (count > FreeWorkers)
        {
            throw new InvalidOperationException(
                $"attempt to enslave more workers than possible!(freeWorkers count = {FreeWorkers}; added workers = {count})");
        }

        int total = building.Workers + count;
        if (total > building.MaxWorkers)
        {
            throw new ArgumentOutOfRangeException(
                nameof(count), $"You try set more then max workers: {total}, max - {building.MaxWorkers}. That is not allowed");
        }

        building.Workers = total;
    }

    public void RemoveWorkers(ResourceEnum type, int count)
    {
        ManorBuilding building = GetBuilding(type);
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        // Keeps the count from falling below zero. Removing exactly the present number is allowed
        // and empties the building.
        if (count > building.Workers)
        {
            throw new InvalidOperationException(
                "attempt to free more workers than is in the building!"
                + $"(building: {type};Workers count = {building.Workers}; removed workers = {count})");
        }

        building.Workers -= count;
    }

    /// <summary>
    /// Only labels the ticks as UTC and converts nothing, so they must already be in UTC.
    /// </summary>
    private static DateTime Utc(long ticks) => new(ticks, DateTimeKind.Utc);

    private static Dictionary<ResourceEnum, float> ReadRates(IStuff stuff)
    {
        Dictionary<ResourceEnum, float> rates = [];
        // Rows whose key does not parse as a ResourceEnum are skipped. If two rows give the same
        // resource, the later cost replaces the earlier one.
        foreach (StuffResources row in stuff.Get<StuffResources>())
            if (Enum.TryParse(row.Key, out ResourceEnum resource)) rates[resource] = row.Cost;
        return rates;
    }

    private ManorBuilding Build(ResourceEnum type, Save.V8.Building? saved)
    {
        IResourceHolder store = resources.Resources.GetValueOrDefault(type)
            ?? throw new ArgumentException($"IResourcesHolder dont have resource `{type}` for manor building");
        // A building without a saved record starts at level 1. A saved level above the storage
        // table's highest one is lowered to that.
        int level = Math.Min(saved?.Level ?? 1, stuff.Get<StuffBarrackStorage>().Max(row => row.Level));
        return new ManorBuilding(level, saved?.Workers ?? 0, saved?.MaxWorkers ?? 0, store, stuff);
    }
}
