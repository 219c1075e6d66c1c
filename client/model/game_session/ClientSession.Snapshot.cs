using Brassfold.Cinderlot.Model.Analytics;
using Cinderlot.Engine.Platform;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    /// <summary>Requests the player's data from the server and updates the models with them.</summary>
    Task<PlayerInitializtionInfo> GetInitializePlayerData();

    void OnLaunchSucced();
}

public sealed partial class ResponseHandlerModel
{
    public IPingStatisticsModelInternal PingStatisticsModel => Get<IPingStatisticsModelInternal>();

    public IAdCooldownModelInternal AdCooldownModel => Get<IAdCooldownModelInternal>();

    public IPlayerInfoModelInternal PlayerInfoModel => Get<IPlayerInfoModelInternal>();

    public ICountryDefinitionModel CountryDefinitionModel => Get<ICountryDefinitionModel>();

    public IDevice Device => Get<IDevice>();
}

// This part applies the player's data, which the client requests after each login. The models exist longer than a session, so each step
// replaces their old data.
public sealed partial class ClientSession
{
    private bool snapshotRequested;
    private bool bundleIdSent;

    public async Task<PlayerInitializtionInfo> GetInitializePlayerData()
    {
        long startSendingTime = Models.Clock.GetLocalNow().Ticks;
        snapshotRequested = true;
        Msg.PlayerInitData data = await ExecuteAsync(Calls.GetInitializePlayerData);
        PlayerInitData(data, startSendingTime);
        SendBundleID();

        StartScene scene = data.BattleInitData is not null ? StartScene.Battle : data.Map.OnMap ? StartScene.Map : StartScene.Downtown;
        Models.BattleModel.SetCurrentGameState(scene);
        return new PlayerInitializtionInfo(scene);
    }

    public void OnLaunchSucced()
    {
        long now = Models.Clock.GetUtcNow().UtcTicks;
        long lastLogin = PlayerPrefsWrapper.GetLastLoginTime();
        int rest = (int)(TimeSpan.FromTicks(now - lastLogin).TotalMinutes / 10);
        if (lastLogin != 0 && rest > 0) OxmireAnalytics.Report(() => new BehaviourRestTime(rest));
        PlayerPrefsWrapper.SetLastLoginTime(now);
    }

    /// <summary>
    /// Applies the player's data after a login. The order is important: the IDs of the placements come before all cooldowns, the constants
    /// before the heroes, the manor before everything that adds resources, and the garage before the map.
    /// </summary>
    internal void PlayerInitData(Msg.PlayerInitData data, long startSendingTime)
    {
        // The difference between the clocks is measured for the middle of the request, because the server has read its clock at about this
        // time.
        long now = Models.Clock.GetLocalNow().Ticks;
        DifferenceBetweenClientAndServerTime = startSendingTime + (now - startSendingTime) / 2 - data.ServerTime;
        DataWasDeleted = data.DataWasDeleted;
        NewPlayer = data.NewPlayer;
        bool deviceFirstTimeLaunch = ClaimDevice(data);

        Models.AdCooldownModel.Init(data.AdvertismentIDs);
        Models.PlayerInfoModel.SetInfo(data.PlayerInfo?.Name, data.PlayerInfo?.IsNameSelected ?? false, data.PlayerInfo?.Id ?? 0);
        Models.CreatureConstants.Set(CreatureConstantsFactory.Create(data.HeroesContainerData.CreatureDataForCalculations));
        Models.TalismanWindowModel.InitializeLevelsStuff(data.TalismanLevelStuff);
        Models.WalletModel.ClearSpendingsQueue();

        SetStartManorData(data.ManorData, deviceFirstTimeLaunch);
        Models.PlayerCurrenciesModel.InitStartData(data.Currencies.Currencies);
        SetStartTavernData(data.TavernData);
        SetStartHeroesContainerData(data.HeroesContainerData);
        SetStartGarageData(data.GarageManagerData);
        SetLocationsStartData(data, deviceFirstTimeLaunch);
        SetMapStartData(data.Map, data.DungeonBackgrounds);
        SetWarehouseStartData(data.Inventory);
        SetHospitalStartData(data.Hospital);
        SetWorkshopStartData(data.Workshop);
        SetAvanpostStartData(data.Avanpost);

        SetQuestsStartData(data);
        SetShopStartData(data.Shop);
        SetTutorialStartData(data.TutorialsResponse);
        SetBattleStartData(data.BattleConstants);
        SetArenaStartData(data.Arena);
        SetDowntownStartData(data.Downtown);
        Models.PingStatisticsModel.OnPlayerInitializationDone();
        if (data.BattleInitData is { } battle) InitializeBattle(battle);

        ReportTestGroups(data.ABTestingGroups);
        SetSubscriptionsStartData(data.Subscriptions);
        Models.PvPEnergyRegenModel.InitSaveData(data.PvpEnergyTimer, data.PvpEnergyCost, data.PvpEnergyAddValueOnTick);
        Models.AccountManager.UpdateAssociatedServices(data.ServiceAccountBindings.Select(service => (PlayerServiceType)service));
        SetReforgeStartData(data);
        OxmireAnalytics.Report(() => new PlayerComeback());
        InitializeBattleAnalyzer(data.BattleAnalyzerStartData);
        InitializeChestContentDatabase(data.ChestContentDatabase);
        Models.PromocodeModel.OnConnect();
        Models.CountryDefinitionModel.SetInterval(data.CountryIntervalHours);
        GetDailyQuestsInitData();
        Models.VantorelleEventHandler.SetAdWatchCounter(data.AdTotalWatched);
        IsPlayerLoaded = true;
    }

    private static void ReportTestGroups(IReadOnlyList<Msg.ABTestingGroup> groups)
    {
        if (groups.Count == 0) return;

        Log.Info($"ABTestingGroups: {groups}");
        OxmireAnalytics.SetUserProperty(groups
            .DistinctBy(group => group.FirebaseUserProperty)
            .ToDictionary(group => group.FirebaseUserProperty, object? (group) => group.GroupID));
        OxmireAnalytics.Report(() => groups.Select(group => new AbTesting(group.GroupID, group.Track)));
    }

    /// <summary>
    /// Removes the data of the last player on this device if he is another player or if his data were deleted. Returns true if the
    /// preferences on this device are new or have belonged to another player until now.
    /// </summary>
    private bool ClaimDevice(Msg.PlayerInitData data)
    {
        Models.NewNotificationProvider.Save(); // saves the markers of the previous player, who may log in again later
        bool hasLastPlayer = Models.PlayerInfoModel.Id.Value != 0;
        if (DataWasDeleted || (hasLastPlayer && (NewPlayer || PlayerPrefsWrapper.DevicePlayerId != data.PlayerInfo?.Id))) ClearLastPlayer();
        if (DataWasDeleted) PlayerPrefsWrapper.ClearPlayerPrefsExceptCredentials();

        bool isOtherPlayersDevice =
            PlayerPrefsWrapper.ClaimFor(
                data.PlayerInfo?.Id ?? 0, NewPlayer, data.Avanpost.FactionsResponse.Factions.Select(faction => faction.Key));
        return PlayerPrefsWrapper.CheckFirstTimeDeviceLaunch() || isOtherPlayersDevice;
    }

    private void SendBundleID()
    {
        if (!bundleIdSent) OxmireAnalytics.Report(() => new BehaviourBundleID(Models.Device.ApplicationId.Split('.')[^1]));
        bundleIdSent = true;
    }
}
