using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    // These only repeat the tables. The server only sends them, so all sessions share the entries.
    private static readonly ConditionalWeakTable<IStuff, Msg.PlayerInitData> CommonCatalogues = [];

    // The order matters, because some parts catch up with the time that has passed, and that can move quests on.
    private async Task<Msg.PlayerInitData> BuildSnapshotAsync()
    {
        modelPlayer.Manor.TrySettle(TimeSpan.Zero, out Dictionary<ResourceEnum, float> produced);
        BindQuestInternalEvents();
        modelPlayer.DailyQuests.OnProgressChange += DailyQuests_OnProgressChange;
        if (modelPlayer.Map.Current is { Corrupted: true }) ResetMap();
        Msg.RewardResponse? seasonReward = await CatchUpWithArenaAsync();

        // Only now is anything described: what those quests have given or taken reaches the client in no other way.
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

        // After all that can move a quest, and before all that a repaired quest can change.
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

    /// <summary>The client adds a season's reward to what the snapshot describes, and that was described with the reward in it.</summary>
    private static void CountOnce(Msg.RewardResponse seasonReward, IDictionary<int, int> balances)
    {
        // The items stay in the warehouse, less those that a quest has taken. The reward's window has a list of its own.
        seasonReward.InventoryChangedItems = null;

        // Currencies have no such list, so they move from the balance to the reward, as far as quests have left them.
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

    /// <summary>Nothing here may depend on the player: it is described at the first login, for everybody.</summary>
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
