using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Avanpost;

/// <summary>Manages the outpost's missions on the client, from the list of available missions to their rewards.</summary>
public sealed partial class AvanpostModel(
    IClient client,
    INestedStateMachine windows,
    IWallet wallet,
    IWarehouseModel warehouse,
    IRewardModel rewards,
    SelectHeroesPanel selectHeroesPanel,
    IAdvertisement advertisement,
    IAdCooldownModelInternal adCooldown,
    IAccessibilityStatesModel gate,
    ITimerService timers,
    TimeProvider clock) : IAvanpostModel, IAvanpostModelInternal
{
    private readonly ModelItemList<AvailableMissionModel> availableMissions = [];
    private readonly ModelItem<IPrice?> forceRefreshPrice = new(null);
    private readonly ModelItem<IPrice?> unlockSlotPrice = new(null);
    private readonly ModelItem<int> missionsLimitUsed = new(0);
    private readonly PendingRequest operationInProcess = new(client);
    private readonly FreeRefresh freeRefresh = new(clock, timers, () => client.Session.AvanpostTimerTick());
    private AvanpostStartData terms = new();

    public IReadOnlyModelItemList<IAvailableMissionModel> AvailableMissions => availableMissions;

    public IReadOnlyModelItem<IPrice?> ForceRefreshPrice => forceRefreshPrice;

    public IReadOnlyModelItem<IPrice?> UnlockSlotPrice => unlockSlotPrice;

    public IReadOnlyModelItem<int> MissionsLimitUsed => missionsLimitUsed;

    public DateTime ResetLimitIn { get; private set; }

    public IReadOnlyModelItem<bool> OperationInProcess => operationInProcess;

    public IReadOnlyModelItem<bool> MissionsRefreshAvailable => freeRefresh.IsPending;

    public ITimerModel DeliveryTimer => freeRefresh.Timer;

    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.Mission;

    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => availableMissions;

    private DateTime Now => clock.GetLocalNow().DateTime;

    public void SetStartData(AvanpostStartData data)
    {
        terms = data;
        ResetLimitIn = Now + data.MissionsLimitRefreshTimeLeft;
        missionsLimitUsed.Set(data.MissionsLimitUsed);
        unlockSlotPrice.Set(data.UnlockSlotPrice);
        activeMissions.Set(data.ActiveMissions);
        freeRefresh.Initialize(data.DeliveryTimer);

        // A login creates new objects for all heroes and ends the reservation of the mission. Therefore the player must choose the squad
        // again.
        ClearHeroes();
        reservedMissionId = null;
        missionInfo.Set(availableMissions.FirstOrDefault(mission => mission.Id == missionInfo.Value?.Id && !mission.IsLocked));
        UpdateCompleteAllPrice?.Invoke();
    }

    public void RefreshAvailableMission(List<AvailableMissionModel> missions, IPrice forceRefreshPrice)
    {
        freeRefresh.Complete();
        foreach (AvailableMissionModel mission in missions) PlayerPrefsWrapper.SetFactionVisible(mission.Faction, true);
        UpdateFactionsVisible();

        availableMissions.Set(missions);
        this.forceRefreshPrice.Set(forceRefreshPrice);
    }

    public void DeliveryTimerTick()
    {
        if (client.IsSessionExist) freeRefresh.Request();
    }

    public void ForceRefreshMissions()
    {
        if (operationInProcess || freeRefresh.IsPending.Value || forceRefreshPrice.Value is not { } price) return;
        long spendId = wallet.Spend(new Payment(price, Spendings.Avanpost.ForceRefreshMissions));
        operationInProcess.Set(true);
        client.Session.ForceRefreshMissions(spendId);
    }

    public void RefreshResetInTimer()
    {
        missionsLimitUsed.Set(0);

        // The server resets the daily limit of missions at regular times. If the client has noticed a reset late, the delay is subtracted
        // from the time of the next reset.
        TimeSpan period = terms.MissionsLimitRefreshInterval;
        long lateTicks = period > TimeSpan.Zero ? Math.Max(0, (Now - ResetLimitIn).Ticks) % period.Ticks : 0;
        ResetLimitIn = (Now + period).AddTicks(-lateTicks);
    }

    public void UnlockMissionsSlot(IAvailableMissionModel mission)
    {
        // Searches for the locked missions again, because the list of missions may have changed while the player was reading the
        // confirmation.
        AvailableMissionModel[] locked = [.. availableMissions.Where(offered => offered.IsLocked)];
        AvailableMissionModel? opened = Array.Find(locked, offered => offered.Id == mission.Id) ?? locked.FirstOrDefault();
        if (operationInProcess || freeRefresh.IsPending.Value || opened is null || unlockSlotPrice.Value is not { } price) return;

        long spendId = wallet.Spend(new Payment(price, Spendings.Avanpost.UnlockMissionsSlot));
        availableMissions.Remove(opened);
        opened.IsLocked = false;
        availableMissions.Add(opened);
        operationInProcess.Set(true);
        client.Session.UnlockMissionsSlot(opened.Id, spendId);
    }

    public void UnlockMissionSlotUpdatePrice(IPrice newUnlockPrice) => unlockSlotPrice.Set(newUnlockPrice);
}
