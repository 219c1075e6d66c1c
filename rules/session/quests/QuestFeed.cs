using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib;

/// <summary>Tells a player's quests of every change in what he holds, in his free heroes and in the crew on the map.</summary>
/// <param name="mustWait">Whether a call is running whose answer the client must have before the quests react.</param>
/// <param name="deliver">Carries out the effects that the quests ask for.</param>
internal sealed class QuestFeed(Player player, Func<bool> mustWait, Action<QuestInfos> deliver)
{
    private Heroes? watchedCrew;
    private bool hasNews;

    private Quests Quests => player.Quests;

    private ItemsHolder[] Holders =>
    [
        player.Inventory.GeneralInventory, player.Inventory.QuestInventory,
        player.Inventory.EquipmentInventory, player.Inventory.TalismansInventory,
    ];

    /// <summary>What counts as the player's: the warehouse and, on the map, the trunk.</summary>
    private IEnumerable<ItemsHolder> HoldersAtHand => player.CarOnMap is { } car ? [.. Holders, car.Trunk.Items] : Holders;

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

        // Items that are left in the trunk cannot be handed over in town, so the conditions of quests must stop counting them.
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

        // Store all facts before any quest advances: a condition reads a missing fact as 0.
        Quests.StoreHeroesCountPerRarity(CountFreeHeroes());
        Quests.StoreHoldings(CountHoldings());
        if (player.CarOnMap is { } carOnMap) Quests.StoreSquad(new SquadInfo(carOnMap.ReservedHeroes));
        deliver(Quests.GetNext());
    }

    /// <summary>Lets the quests react to all that has changed since they last did; false when nothing has.</summary>
    /// <remarks>
    /// Is not called during a remote call: the client would be told to remove items or to hurt heroes of which the call's answer has not
    /// told it yet.
    /// </remarks>
    public bool CatchUp()
    {
        if (!hasNews) return false;

        hasNews = false;
        deliver(Quests.GetNext());
        return true;
    }

    private void MoveQuests()
    {
        hasNews = true;
        if (!mustWait()) CatchUp();
    }

    private Dictionary<RarityEnum, int> CountFreeHeroes() =>
        Enum.GetValues<RarityEnum>().ToDictionary(rarity => rarity, rarity => player.Heroes.Count(hero => hero.Rarity >= rarity));

    private Dictionary<string, int> CountHoldings()
    {
        Dictionary<string, int> counts = [];
        foreach (Item item in HoldersAtHand.SelectMany(holder => holder.Items))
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
        OnAmountsChanged(countsInOneHolder.Keys.ToDictionary(key => key, key => HoldersAtHand.Sum(holder => holder.Peek(key))));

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
                ForgetStats(hero);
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

    private void ForgetStats(Hero hero)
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
        ForgetStats(hero);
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
