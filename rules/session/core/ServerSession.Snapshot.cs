using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    // The part of the login data that depends only on the tables. All sessions share it, because it is sent but never changed.
    private static readonly ConditionalWeakTable<IStuff, Msg.PlayerInitData> CommonCatalogues = [];

    // Creates the data that the client gets when it logs in. Do not change the order of the steps: some of them process the time since the
    // last login, which can advance quests.
    private async Task<Msg.PlayerInitData> BuildSnapshotAsync()
    {
        modelPlayer.Manor.TryProduce(TimeSpan.Zero, out Dictionary<ResourceEnum, float> produced);
        BindQuestInternalEvents();
        UnloadCarsOfLockedGarage();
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

        // This call can repair quests, which can also change other data of the player. It therefore comes after the steps that can advance
        // quests, and before the remaining parts of the snapshot.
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
        // The warehouse in the snapshot already contains the items of the reward, so the client must not add them again. The window that
        // shows the reward uses another list.
        seasonReward.InventoryChangedItems = null;

        // The window that shows the reward needs these currencies, so they stay in the reward. They are subtracted from the balance in the
        // snapshot instead, unless a quest has already taken them.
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
    /// Creates the part of the snapshot that describes the tables. The same result is sent to all players, so it must not depend on the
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
