using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Price;
using static Brassfold.Cinderlot.Model.Price.Price;

namespace Brassfold.Cinderlot.Model.Avanpost;

// This part completes missions: free of charge, for gems or for a video.
public sealed partial class AvanpostModel
{
    private readonly ModelItemList<ActiveMissionModel> activeMissions = [];
    private readonly PendingRequest adsInProgress = new(client);
    private readonly AdAvailability reduceTimerAd = new(advertisement, adCooldown);
    private readonly AdAvailability completeAd = new(advertisement, adCooldown);
    private (int Cost, IPrice Price)? lastPriceForAllMissions;
    private int adSelectedMissionIndex;

    public event Action? UpdateCompleteAllPrice;

    public IReadOnlyModelItemList<IActiveMissionModel> ActiveMissions => activeMissions;

    public IActiveMissionModel? SelectedMissionForComplete { get; set; }

    public int FreeCompleteTreshold => terms.FreeCompleteTreshold;

    public int AdCompleteTreshold => terms.AdCompleteTreshold;

    public decimal PriceForMinute => terms.PriceForMinute;

    public int ReduceMissionTimerAd => terms.ReduceMissionTimerAd;

    public IReadOnlyModelItem<bool> MissionTimerReduceAdReady => reduceTimerAd.IsAvailable;

    public IReadOnlyModelItem<bool> CompleteMissionAdReady => completeAd.IsAvailable;

    public IReadOnlyModelItem<bool> AdsInProgress => adsInProgress;

    public int GetForceCompliteMissionPriceValue(TimeSpan time) =>
        SkipPrices.Job(time, FreeCompleteTreshold, PriceForMinute);

    public IPrice GetForceCompliteMissionPrice(TimeSpan time) => InHardCurrency(GetForceCompliteMissionPriceValue(time));

    public IPrice GetForceCompliteMissionsPrice()
    {
        long now = Now.Ticks;
        int cost = activeMissions.Sum(mission => GetForceCompliteMissionPriceValue(new TimeSpan(mission.CompleteTime - now)));
        if (lastPriceForAllMissions?.Cost != cost) lastPriceForAllMissions = (cost, InHardCurrency(cost));
        return lastPriceForAllMissions.Value.Price;
    }

    public void FreeCompleteMission(IActiveMissionModel mission, bool completeAndTake) =>
        Complete([new CompleteMissionFree(mission, completeAndTake)]);

    public void ForceCompleteMission(IActiveMissionModel mission, IPrice price, bool completeAndTake) =>
        Complete([new CompleteMissionWithPrice(mission, completeAndTake, ((IQuantitativePriceUnit)price.PriceUnits[0]).Amount)]);

    public void CompleteAllMissions(IEnumerable<BaseEndMission> completeMissionRequests) =>
        Complete([.. completeMissionRequests.Reverse()]);

    public void CompleteMissionAndExpandInventroy(
        IActiveMissionModel mission, IReadOnlyDictionary<InventoryState, int> upgrades, long spendId)
    {
        int carIndex = RequireActive(mission, nameof(CompleteMissionAndExpandInventroy)).CarIndex;
        operationInProcess.Set(true);
        client.Session.CompleteMissionWithExpandInventory(carIndex, upgrades, spendId);
    }

    public void OpenCompleteWithExpandInventoryPopup() => windows.Event(ActiveMissionsState.CompleteMissionWithExpandInventory);

    public void GoToShopPopup() => windows.Event(ActiveMissionsState.GoToShopPopup);

    public void OpenMissionCompleteAdConfirmation(int missionIndex)
    {
        adSelectedMissionIndex = missionIndex;
        windows.Event(ActiveMissionsState.CompleteMissionAdConfirmation);
    }

    public void OpenReduceMissionTimerAdConfirmation(int missionIndex)
    {
        adSelectedMissionIndex = missionIndex;
        windows.Event(ActiveMissionsState.ReduceMissionTimerAdConfirmation);
    }

    public void AdCompleteMission() => ShowAd(completeAd, AdvertismentPlacement.ads_mission_complete, mission =>
        Complete([new CompleteMissionWithAd(mission, warehouse.HaveEnoughSpace(mission.Items))]));

    public void ReduceMissionTimerByAds() => ShowAd(reduceTimerAd, AdvertismentPlacement.ads_mission_reduction, mission =>
        client.Session.ReduceMissionTimerByAds(mission.CarIndex));

    public void ApplyReduceMissionTimerByAds(long completeTime, int missionIndex)
    {
        adsInProgress.Set(false);
        FindActive(missionIndex)?.CompleteTime = completeTime;
        UpdateCompleteAllPrice?.Invoke();
    }

    public void SetMissionsTimerReduceAdCooldown(string advertisementID, long cooldown, long globalCooldown) =>
        reduceTimerAd.Update(advertisementID, cooldown, globalCooldown);

    public void SetCompleteMissionAdCooldown(string advertisementID, long cooldown, long globalCooldown) =>
        completeAd.Update(advertisementID, cooldown, globalCooldown);

    public void UnlockActiveMissionsInterface()
    {
        operationInProcess.Set(false);
        adsInProgress.Set(false);
    }

    private ActiveMissionModel? FindActive(int carIndex) => activeMissions.FirstOrDefault(mission => mission.CarIndex == carIndex);

    private ActiveMissionModel RequireActive(IActiveMissionModel mission, string operation) =>
        FindActive(mission.CarIndex) ?? throw new ArgumentException($"[{operation}] wrong mission");

    private bool IsOver(IActiveMissionModel mission) => mission.CompleteTime <= Now.Ticks;

    private void Complete(BaseEndMission[] requests, [CallerMemberName] string operation = "")
    {
        ActiveMissionModel[] missions = [.. requests.Select(request => RequireActive(request.Mission, operation))];
        requests = [.. requests.Select(WithoutUnnecessaryPrice)];

        // The server charges the prices in these requests, so the client can subtract their sum in advance.
        int cost = requests.OfType<CompleteMissionWithPrice>().Sum(request => request.Price);
        long spendId =
            cost == 0 ? IWallet.NoSpending : wallet.Spend(new Payment(InHardCurrency(cost), Spendings.Avanpost.CompleteMissions));
        foreach ((BaseEndMission request, ActiveMissionModel mission) in requests.Zip(missions))
            if (!request.CompleteAndTake)
                mission.CompleteTime = 0;

        operationInProcess.Set(true);
        client.Session.CompleteAllMissions(requests, spendId);
        UpdateCompleteAllPrice?.Invoke();
    }

    /// <summary>Replaces a paid request by a free one if the mission has ended while the confirmation was open.</summary>
    private BaseEndMission WithoutUnnecessaryPrice(BaseEndMission request) =>
        request is CompleteMissionWithPrice && IsOver(request.Mission)
            ? new CompleteMissionFree(request.Mission, request.CompleteAndTake)
            : request;

    private void ShowAd(AdAvailability ad, AdvertismentPlacement placement, Action<ActiveMissionModel> onWatched)
    {
        int carIndex = adSelectedMissionIndex;
        if (FindActive(carIndex) is not { } selected || IsOver(selected)) return;

        ad.Show(placement, () =>
        {
            if (!client.IsSessionExist || FindActive(carIndex) is not { } mission) return;
            adsInProgress.Set(true);
            onWatched(mission);
        });
    }
}
