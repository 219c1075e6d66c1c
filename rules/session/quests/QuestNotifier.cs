using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib;

/// <summary>
/// Notifies a player's quests about changes of his items, currencies, resources and free heroes, and of the crew on the map.
/// </summary>
/// <param name="mustWait">
/// Whether changes must wait before the quests react to them, because the client first needs the response of the running call.
/// </param>
/// <param name="deliver">Applies the effects of the quests.</param>
internal sealed class QuestNotifier(Player player, Func<bool> mustWait, Action<QuestInfos> deliver)
{
    private Heroes? watchedCrew;
    private bool hasChanges;

    private Quests Quests => player.Quests;

    private ItemsHolder[] Holders =>
    [
        player.Inventory.GeneralInventory, player.Inventory.QuestInventory,
        player.Inventory.EquipmentInventory, player.Inventory.TalismansInventory,
    ];

    /// <summary>The items that count for quests: those in the warehouse and, on the map, those in the car.</summary>
    private IEnumerable<ItemsHolder> AvailableHolders => player.CarOnMap is { } car ? [.. Holders, car.Trunk.Items] : Holders;

    public void Bind()
    {
        player.Heroes.OnHeroesCountChanged += _ =>
        {
            Quests.StoreHeroesCountPerRarity(CountFreeHeroes());
            MoveQuests();
        };
        player.Currencies.OnItemsCountChanged += OnAmountsChanged;
        player.ResourcesHolder.OnItemsCountChanged += OnAmountsChanged;
        foreach (ItemsHolder holder in Holders)
            holder.OnItemsCountChanged += OnItemsChanged;
        foreach (Car car in player.Garage.Cars)
            WatchTrunk(car);
        player.Garage.OnCarAdded += (car, _) => WatchTrunk(car);

        // Items that are left in the car cannot be used in town, so the conditions of quests must stop counting them.
        player.Map.OnOnMapChanged += onMap =>
        {
            if (!onMap) Quests.StoreHoldings(CountHoldings());
        };
        player.Map.OnMapInfoChanged += map =>
        {
            WatchCrew(map);
            OnCrewChanged();
        };
        WatchCrew(player.Map.MapInfo);

        // Store all values before any quest advances, because a condition treats a missing value as 0.
        Quests.StoreHeroesCountPerRarity(CountFreeHeroes());
        Quests.StoreHoldings(CountHoldings());
        if (player.CarOnMap is { } carOnMap) Quests.StoreSquad(new SquadInfo(carOnMap.ReservedHeroes));
        deliver(Quests.GetNext());
    }

    /// <summary>
    /// Lets the quests react to all changes of the player's data since the last call of this method. Returns false if there were none.
    /// </summary>
    /// <remarks>
    /// Normally called after the response to a remote call was sent. Otherwise, the client would have to remove items or change heroes that
    /// it only knows after the response. Exceptions are the login and changes that the quests themselves have caused.
    /// </remarks>
    public bool ApplyChanges()
    {
        if (!hasChanges) return false;

        hasChanges = false;
        deliver(Quests.GetNext());
        return true;
    }

    private void MoveQuests()
    {
        hasChanges = true;
        if (!mustWait()) ApplyChanges();
    }

    private Dictionary<RarityEnum, int> CountFreeHeroes() =>
        Enum.GetValues<RarityEnum>().ToDictionary(rarity => rarity, rarity => player.Heroes.Count(hero => hero.Rarity >= rarity));

    private Dictionary<string, int> CountHoldings()
    {
        Dictionary<string, int> counts = [];
        foreach (Item item in AvailableHolders.SelectMany(holder => holder.Items))
            counts.CreateOrAdd(item.Key, item.Units);
        foreach ((CurrencyEnum currency, int balance) in player.Currencies.AsDictionary())
            counts[currency.ToString()] = balance;
        foreach ((ResourceEnum resource, IResourceHolder store) in player.ResourcesHolder.Resources)
            counts[resource.ToString()] = int.CreateSaturating(store.Amount);
        return counts;
    }

    private void OnAmountsChanged(IReadOnlyDictionary<string, int> amounts)
    {
        Quests.StoreItemCounts(amounts);
        MoveQuests();
    }

    private void OnItemsChanged(IReadOnlyDictionary<string, int> countsInOneHolder) =>
        OnAmountsChanged(countsInOneHolder.Keys.ToDictionary(key => key, key => AvailableHolders.Sum(holder => holder.Peek(key))));

    private void WatchTrunk(Car car) => car.Trunk.Items.OnItemsCountChanged += counts =>
    {
        if (car == player.CarOnMap) OnItemsChanged(counts);
    };

    private void WatchCrew(MapInfo? map)
    {
        if (watchedCrew is not null)
        {
            watchedCrew.OnHeroAdded -= OnHeroJoined;
            watchedCrew.OnHeroRemoved -= OnHeroLeft;
            foreach (Hero hero in watchedCrew)
                UnwatchStats(hero);
        }

        watchedCrew = map is null ? null : player.Garage.Cars[map.CurrentCarIndex].ReservedHeroes;
        if (watchedCrew is null) return;

        watchedCrew.OnHeroAdded += OnHeroJoined;
        watchedCrew.OnHeroRemoved += OnHeroLeft;
        foreach (Hero hero in watchedCrew)
            WatchStats(hero);
    }

    private void WatchStats(Hero hero)
    {
        foreach (IReadOnlyStat stat in hero.CreatureStatsSum.Stats)
            stat.OnValueChanged += OnStatChanged;
    }

    private void UnwatchStats(Hero hero)
    {
        foreach (IReadOnlyStat stat in hero.CreatureStatsSum.Stats)
            stat.OnValueChanged -= OnStatChanged;
    }

    private void OnHeroJoined(Hero hero)
    {
        WatchStats(hero);
        OnCrewChanged();
    }

    private void OnHeroLeft(Hero hero)
    {
        UnwatchStats(hero);
        OnCrewChanged();
    }

    private void OnStatChanged(decimal value) => OnCrewChanged();

    private void OnCrewChanged()
    {
        if (player.CarOnMap is not { } car) return;

        Quests.StoreSquad(new SquadInfo(car.ReservedHeroes));
        MoveQuests();
    }
}
