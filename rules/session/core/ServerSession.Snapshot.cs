using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    // These messages depend only on the tables. All sessions share them, because they are sent but never changed.
    private static readonly ConditionalWeakTable<IStuff, Msg.PlayerInitData> CommonCatalogues = [];

    // Do not change the order. Some parts of the snapshot first process the time since the last login, and this can advance quests.
    private async Task<Msg.PlayerInitData> BuildSnapshotAsync()
    {
        modelPlayer.Manor.TryProduce(TimeSpan.Zero, out Dictionary<ResourceEnum, float> produced);
        BindQuestInternalEvents();
        modelPlayer.DailyQuests.OnProgressChange += DailyQuests_OnProgressChange;
        if (modelPlayer.Map.Current is { Corrupted: true }) ResetMap();
        Msg.RewardResponse? seasonReward = await UpdateArenaAsync();

        // The snapshot is created after the arena and the production have been updated, because the client receives their new state only
        // with the snapshot.
        var snapshot = new Msg.PlayerInitData { NewPlayer = newPlayer, ManorData = GetManor(produced) };
        snapshot.Currencies = new Msg.CurrenciesStartData(MessagesFactory.GetCurrencies(modelPlayer.Currencies.AsDictionary()));
        snapshot.TavernData = GetTavernStartData();
        snapshot.HeroesContainerData = GetHeroesContainerData();
        snapshot.Hospital = GetHospitalInitData();
        snapshot.Inventory = GetWarehouse();
        snapshot.GarageManagerData = GetGarageStartData();
        snapshot.Avanpost = GetAvanpostStartData();
        snapshot.TutorialsResponse = GetTutorialsStartData();
        snapshot.Arena = GetArenaStartData(seasonReward);
        if (seasonReward is not null) CountOnce(seasonReward, snapshot.Currencies.Currencies);

        // The parts of the snapshot above can advance quests, so they are created first. This call can repair quests, which can change the
        // parts below.
        snapshot.Quests = GetInitialQuests();

        snapshot.Workshop = GetWorkshop();
        snapshot.Shop = GetShop();
        snapshot.Subscriptions.Add(GetSubscriptions());
        snapshot.Map = MapMessagesFactory.GetMap(modelPlayer.Map, modelPlayer.AdCooldowns, stuff);
        snapshot.LocationsResponse.Add(modelPlayer.Garage.OpenLocations.Select(MapMessagesFactory.GetLocation));
        snapshot.Downtown = MessagesFactory.GetDowntown(modelPlayer.Downtown);
        snapshot.BattleInitData = GetBattleStartData();
        snapshot.BattleAnalyzerStartData = GetBattleAnalyzerStartData();

        AddAccount(snapshot);
        AddCatalogues(snapshot);
        snapshot.ServerTime = clock.UtcNow().Ticks;
        return snapshot;
    }

    /// <summary>
    /// Prevents a season's reward from counting twice. The client adds the reward to the snapshot, which already contains it.
    /// </summary>
    private static void CountOnce(Msg.RewardResponse seasonReward, IDictionary<int, int> balances)
    {
        // The warehouse in the snapshot already contains the items. The window that shows the reward has its own list of them.
        seasonReward.InventoryChangedItems = null;

        // The window shows the currencies from this list. They therefore stay in the reward and are subtracted from the balance, unless a
        // quest has already taken them.
        foreach ((int currency, int granted) in seasonReward.RewardCurrencies.ToArray())
        {
            int left = Math.Min(granted, balances[currency]);
            balances[currency] -= left;
            if (left > 0) seasonReward.RewardCurrencies[currency] = left;
            else seasonReward.RewardCurrencies.Remove(currency);
        }
    }

    private void AddAccount(Msg.PlayerInitData snapshot)
    {
        snapshot.PlayerInfo = new Msg.PlayerInfo(modelPlayer.PlayerInfo.IsNameSelected, player.Nickname, modelPlayer.PlayerInfo.PlayerId);
        snapshot.ServiceAccountBindings.Add(GetBoundServices());
        snapshot.ABTestingGroups.Add(modelPlayer.ABTesting.GetActiveVariants()
            .Select(variant => new Msg.ABTestingGroup(variant.FirebaseUserProperty, variant.GroupID, variant.TestingID)));
        snapshot.AdvertismentIDs.Add(modelPlayer.AdCooldowns.AdvertismentKeys);
        snapshot.AdTotalWatched = modelPlayer.AdMarathon.TotalWatched;
        snapshot.PvpEnergyTimer = TimerMessageFactory.Create(modelPlayer.PvpEnergy);
    }

    private void AddCatalogues(Msg.PlayerInitData snapshot)
    {
        snapshot.MergeFrom(CommonCatalogues.GetValue(stuff, _ => GetCommonCatalogues()));
        snapshot.ChestContentDatabase = ChestDropStuffResponseFactory.CreateResponse(itemFactory, stuff, modelPlayer, stuffHelper);
    }

    /// <summary>
    /// Describes the tables. The result is created only once, at the first login, and sent to all players. It must not depend on the
    /// player.
    /// </summary>
    private Msg.PlayerInitData GetCommonCatalogues()
    {
        var catalogues = new Msg.PlayerInitData
        {
            AffixesDatabase = GetAffixDatabase(),
            ReforgePrices = { reforgePriceHolder.CreateMessage() },
            NaniteKeys = { GetNanites() },
            NaniteEffects = { GetNaniteEffects() },
        };
        StaticDataMessageFactory.Fill(catalogues, stuff);
        return catalogues;
    }
}
