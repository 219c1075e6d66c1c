using Google.Protobuf.Collections;

namespace Cinderlot.Crowd;

/// <summary>
/// The data that a simulated player has about himself: the snapshot from the login, updated with those parts of later messages that he
/// needs.
/// </summary>
internal sealed partial class PlayerState
{
    public const string HeroLevels = "hero levels";
    private const string Tickets = nameof(ResourceEnum.ArenaInterst);

    private readonly Action<string, double> onChange;

    /// <param name="onChange">Called for every change of an amount. The change is negative for expenses.</param>
    public PlayerState(PlayerInitData snapshot, Action<string, double> onChange)
    {
        Data = snapshot;
        this.onChange = onChange;
        Inventory all = snapshot.Inventory;
        RepeatedField<Item>[] shelves =
        [
            all.ModItems, all.ChestItems, all.CraftItems, all.QuestItems, all.EquipmentItems, all.TalismanItems, all.ContractItems,
            all.BlueprintItems, all.NaniteItems,
        ];
        Warehouse = [.. shelves.SelectMany(shelf => shelf)];
        Quests = snapshot.Quests.Quests.ToDictionary(quest => quest.ID);
        Map = snapshot.Map.OnMap ? snapshot.Map.MapInfoResponse : null;
        foreach ((int currency, int amount) in snapshot.Currencies.Currencies) Amounts[$"{(CurrencyEnum)currency}"] = amount;
        foreach (var store in Stores) Amounts[NameOf(store)] = store.ContainedResourcesCount;
    }

    public PlayerInitData Data { get; }
    public Dictionary<string, double> Amounts { get; } = [];
    public List<Item> Warehouse { get; }

    /// <summary>The mods that the server has reserved for crafting. They are no longer in the warehouse.</summary>
    public List<Item> ReservedMods { get; } = [];

    public Dictionary<int, Quest> Quests { get; }

    /// <summary>The current map, or null in town.</summary>
    public MapInfoResponse? Map { get; private set; }

    public RepeatedField<ManorBuildingInfoResponse> Stores => Data.ManorData.BuildingsData;
    public RepeatedField<CarResponse> Cars => Data.GarageManagerData.CurrentCars;
    public RepeatedField<HeroResponse> HeroesInTavern => Data.HeroesContainerData.Heroes;
    public CarResponse CarOnMap => Cars[Map!.CarOnMapIndex];
    public Quest? ActiveQuest => Quests.Values.FirstOrDefault(quest => quest.IsActive);

    public IEnumerable<HeroResponse> Heroes =>
        [.. HeroesInTavern, .. Cars.SelectMany(car => car.ReservedHeroes), .. Data.Hospital.Heroes.Select(patient => patient.Hero)];

    public IEnumerable<Item> Items =>
    [
        .. Warehouse, .. ReservedMods, .. Cars.SelectMany(car => car.Trunk),
        .. Heroes.SelectMany(hero => hero.Equipment.Values.Concat(hero.Talisman.Values)),
    ];

    public static string NameOf(ManorBuildingInfoResponse store) => $"{(ResourceEnum)store.BuildingType}";

    public static string NameOf(PriceUnitMessage part) => (PriceUnitEnum)part.Type switch
    {
        PriceUnitEnum.CurrencyPriceUnitMessage => $"{(CurrencyEnum)part.CurrencyType}",
        PriceUnitEnum.ResourcePriceUnitMessage => $"{(ResourceEnum)part.ResourceType}",
        _ => part.ItemKey,
    };

    public static int UnitsOf(Item item) => Math.Max(item.Count, 1);

    /// <summary>Whether the item uses the general capacity of the warehouse. Other items have a separate capacity or no limit.</summary>
    public static bool IsGeneral(Item item) =>
        (ItemEnum)item.Type is not (ItemEnum.EquipmentItem or ItemEnum.QuestItem or ItemEnum.TalismanItem);

    public double Held(string key) =>
        Amounts.TryGetValue(key, out double amount) ? amount : Warehouse.Where(item => item.Key == key).Sum(UnitsOf);

    public bool IsOpen(BuildingType building) => Data.Downtown.Buildings.Any(known => known.Type == (int)building && !known.Locked);

    public int CarStat(CarStatsEnum stat) => Data.GarageManagerData.CarsStats[(int)stat];

    public bool IsFull(string resource) =>
        Stores.Any(store => NameOf(store) == resource && Held(resource) >= store.CurrentLevelCapacity);

    public int GeneralRoom => Data.Inventory.GeneralInventoryCapacity - Warehouse.Where(IsGeneral).Sum(UnitsOf);

    public bool HasRoomFor(IEnumerable<Item> load)
    {
        Item[] items = [.. load];
        int pieces = Warehouse.Concat(items).Count(item => item.Type == (int)ItemEnum.EquipmentItem);
        return items.Where(IsGeneral).Sum(UnitsOf) <= GeneralRoom && pieces <= Data.Inventory.EquipmentInventoryCapacity;
    }

    /// <summary>
    /// Counts the player's currencies, resources, items and hero levels, wherever they are. Arena tickets are excluded, because the player
    /// gets new ones automatically.
    /// </summary>
    public Dictionary<string, double> CountWealth()
    {
        Dictionary<string, double> wealth = new(Amounts) { [HeroLevels] = Heroes.Sum(hero => hero.Level) };
        wealth.Remove(Tickets);
        wealth[nameof(ResourceEnum.Fuel)] += Map?.FuelInCar ?? 0;
        wealth[nameof(CurrencyEnum.Soft)] += Cars.Sum(car => car.Soft);
        wealth[nameof(CurrencyEnum.Exp)] += Cars.Sum(car => car.Exp);
        foreach (Item item in Items) wealth[item.Key] = wealth.GetValueOrDefault(item.Key) + UnitsOf(item);
        return wealth;
    }

    /// <summary>Subtracts the currencies and resources of a price. For items, the server sends the changes.</summary>
    public void Pay(PriceMessage? price)
    {
        foreach (PriceUnitMessage part in price?.PriceUnits.Where(part => Amounts.ContainsKey(NameOf(part))) ?? [])
            Add(NameOf(part), -part.Amount);
    }

    private void Add(string key, double amount)
    {
        Amounts[key] += amount;
        onChange(key, amount);
    }
}
