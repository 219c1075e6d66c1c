using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Price;
using Tarnel.Rpc;
using static Brassfold.Cinderlot.Model.Analytics.EconomyTimerSkip;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void ReserveMission(ulong missionId);

    /// <summary>Starts the mission that the player has reserved.</summary>
    /// <param name="heroesId">The squad for the reserved mission.</param>
    /// <param name="logIfError">The text to log with <see cref="Pushes.HandlePowerCheckException"/>, which the server never sends.</param>
    void AcceptMission(IReadOnlyList<ulong> heroesId, string logIfError);

    void CompleteAllMissions(IReadOnlyList<BaseEndMission> missions, long spendId);
    void CompleteMissionWithExpandInventory(
        int missionIndex, IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded, long spendId);
    void ReduceMissionTimerByAds(int carIndex);
}

// This part handles missions, from the reservation to the reward. Requests identify a running mission by the index of its car.
public sealed partial class ClientSession
{
    private string logIfError = "";

    public void ReserveMission(ulong missionId) => Send(Calls.ReserveMission, missionId);

    public void AcceptMission(IReadOnlyList<ulong> heroesId, string logIfError)
    {
        this.logIfError = logIfError;
        Send(Calls.AcceptMission, new Msg.AcceptMissionRequest(heroesId));
    }

    public void CompleteAllMissions(IReadOnlyList<BaseEndMission> missions, long spendId)
    {
        var request = new Msg.CompleteMissionRequest(missions.Select(ToRequest));
        if (missions.Any(ended => ended is CompleteMissionWithAd)) Models.VantorelleEventHandler.IncrementAdWatchCounter();
        foreach (BaseEndMission ended in missions.Where(ended => !ended.CompleteAndTake))
            Models.GarageModel.ResetCarTimer(ended.Mission.CarIndex);

        ExecuteAsync(Calls.CompleteMissions, request)
            .ApplyThenRelease(Models.AvanpostModel.UnlockActiveMissionsInterface, answer => CompleteMissionsResult(answer, spendId));
    }

    public void CompleteMissionWithExpandInventory(
        int missionIndex, IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded, long spendId) =>
        ExecuteAsync(
            Calls.CompleteMissionWithExpandInventory,
            new(
                new Msg.BaseEndMissionRequest(MissionCompletionEnum.CompleteMissionFreeRequest, missionIndex, completeAndTake: true),
                upgradesQuantityNeeded.Select(tab => new Msg.ExpandInventoryRequest((int)tab.Key, tab.Value))))
        .ApplyThenRelease(Models.AvanpostModel.UnlockActiveMissionsInterface, answer =>
        {
            ConfirmExpansions(answer.ExpandInventoryResponse, spendId);
            CompleteMissionsResult(answer.CompleteMissionResponse, IWallet.NoSpending);
        });

    public void ReduceMissionTimerByAds(int carIndex) => SendForAds(Calls.ReduceMissionTimerByAds, carIndex);

    [RemotingMethod(nameof(Pushes.AcceptMissionResult))]
    public void AcceptMissionResult(Msg.AddActiveMissionResponse result)
    {
        ActiveMissionModel mission = ActiveMissionFactory.GetActiveMission(result.Mission, ConvertToLocalTime);
        Models.GarageModel.SetCarOnMission(
            result.CarIndex, Models.TavernModel.RemoveHeroesFromFreeHeroes(result.HeroesId), mission.CompleteTime);
        Models.AvanpostModel.AddActiveMission(mission);
    }

    [RemotingMethod(nameof(Pushes.ReduceMissionTimerByAdsResponse))]
    public void ReduceMissionTimerByAdsResponse(Msg.MissionsTimerReduceResponse result)
    {
        long completeTime = ConvertToLocalTime(result.CompleteTime);
        Models.GarageModel.allCars.ElementAtOrDefault(result.MissionIndex)?.ReturningTime = completeTime;
        Models.AvanpostModel.ApplyReduceMissionTimerByAds(completeTime, result.MissionIndex);
        PassCooldown(result.MissionsTimerReduceAdCooldown, Models.AvanpostModel.SetMissionsTimerReduceAdCooldown);
    }

    private static Msg.BaseEndMissionRequest ToRequest(BaseEndMission ended) => ended switch
    {
        CompleteMissionWithPrice paid => new(ended.Mission.CarIndex, ended.CompleteAndTake, paid.Price),
        CompleteMissionFree => new(MissionCompletionEnum.CompleteMissionFreeRequest, ended.Mission.CarIndex, ended.CompleteAndTake),
        CompleteMissionWithAd => new(MissionCompletionEnum.CompleteMissionWithAdRequest, ended.Mission.CarIndex, ended.CompleteAndTake),
        _ => throw new NotSupportedException("Unknow complete mission request"),
    };

    private void CompleteMissionsResult(Msg.CompleteMissionsResponse result, long spendId)
    {
        ConfirmSpending(spendId, result.PaidPrice, Spendings.Avanpost.CompleteMissions);
        foreach (Msg.CompleteMissionResponse taken in result.CompleteMissionResponse)
        {
            ReportCraftMaterial(EconomyGetCraftMaterial.CraftMaterialSourceEnum.mission, taken.Items);
            ChangeItemsContainer(Models.WarehouseModel, taken.Items);
            AddCurrencies(taken.AddedCurrency);
            if (Models.GarageModel.allCars.Any(car => car.Index == taken.CarIndexForUnreserve)) UnreserveCar(taken.CarIndexForUnreserve);
            else Log.Warning($"A mission has ended, but its car {taken.CarIndexForUnreserve} is unknown");

            ReportCurrency(EconomyPlayerGetCurrency.SourceEnum.afk_jobs, taken.AddedCurrency);
        }

        Models.AvanpostModel.ApplyRewards(result.CompleteMissionResponse.Select(taken => taken.CarIndexForUnreserve));
        PassCooldown(result.CompleteMissionAdCooldown, Models.AvanpostModel.SetCompleteMissionAdCooldown);
        if (result.PaidPrice?.PriceUnits.Count is > 0 and var units)
            OxmireAnalytics.Report(
                () => new EconomyTimerSkip(units > 1 ? TimerSkipPlaceEnum.jobs_board_all : TimerSkipPlaceEnum.jobs_board));
    }
}
