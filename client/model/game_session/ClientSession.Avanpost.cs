using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Price;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void ForceRefreshMissions(long spendId);
    void UnlockMissionsSlot(ulong id, long spendId);
    void AvanpostTimerTick();
}

public sealed partial class ResponseHandlerModel
{
    public IAvanpostModelInternal AvanpostModel => Get<IAvanpostModelInternal>();

    public INpcWindowModelInternal NpcWindowModel => Get<INpcWindowModelInternal>();
}

// This part updates the available missions of the outpost, and the player's fame and reputation.
public sealed partial class ClientSession
{
    public void ForceRefreshMissions(long spendId) => ExecuteAsync(Calls.ForceRefreshMissions)
        .ApplyThenRelease(Models.AvanpostModel.UnlockActiveMissionsInterface, answer =>
        {
            ConfirmSpending(spendId, answer.PriceToSubstruct, Spendings.Avanpost.ForceRefreshMissions);
            RefreshMissionsInModel(answer.RefreshMissionsResponse);
            ReportServiceUsage(ServiceTypeEnum.jobpaidrestock, answer.Index, answer.PriceToSubstruct);
        });

    public void UnlockMissionsSlot(ulong id, long spendId) => ExecuteAsync(Calls.UnlockMissionsSlot, id)
        .ApplyThenRelease(Models.AvanpostModel.UnlockActiveMissionsInterface, answer =>
        {
            ConfirmSpending(spendId, answer.PriceToSubstruct, Spendings.Avanpost.UnlockMissionsSlot);
            Models.AvanpostModel.UnlockMissionSlotUpdatePrice(PriceFactory.GetPrice(answer.NewPrice));
            ReportServiceUsage(ServiceTypeEnum.jobslotopen, answer.Index, answer.PriceToSubstruct);
        });

    public void AvanpostTimerTick() => Send(Calls.AvanpostTimerTick);

    [RemotingMethod(nameof(Pushes.AvanpostTimerTickResponse))]
    public void AvanpostTimerTickResponse(Msg.AvanpostTimerTickResponse tick) => RefreshMissionsInModel(tick.RefreshMissionsResponse);

    private void SetAvanpostStartData(Msg.AvanpostStartDataResponse data)
    {
        IAvanpostModelInternal avanpost = Models.AvanpostModel;
        RefreshMissionsInModel(data.RefreshMissionsResponse);
        avanpost.SetStartData(new AvanpostStartData
        {
            MissionsLimitRefreshInterval = new TimeSpan(data.MissionsLimitRefreshInterval),
            MissionsLimitRefreshTimeLeft = new TimeSpan(data.MissionsLimitRefreshTimeLeft),
            MissionsLimitUsed = data.MissionsCounter,
            UnlockSlotPrice = PriceFactory.GetPrice(data.UnlockSlotPrice),
            ActiveMissions = [.. data.ActiveMissions.Select(mission => ActiveMissionFactory.GetActiveMission(mission, ConvertToLocalTime))],
            FreeCompleteTreshold = data.FreeCompleteTreshold,
            AdCompleteTreshold = data.AdCompleteTreshold,
            PriceForMinute = data.PriceForMinute,
            DeliveryTimer = data.DeliveryTimer,
            ReduceMissionTimerAd = data.AdMissionTimerReduce,
        });

        FameLevelStuff[] fameLevels =
            [.. data.FameLevelsStuff.Select(row => new FameLevelStuff(row.Level, row.RequirePoints, row.DailyMissionsAmount))];
        avanpost.SetFame(data.FameResponse.Level, data.FameResponse.CurrentPoints, fameLevels, data.RewardSXFame);
        SetFactionsRelationship(data);
        PassCooldown(data.MissionsTimerReduceAdCooldown, avanpost.SetMissionsTimerReduceAdCooldown);
        PassCooldown(data.CompleteMissionAdCooldown, avanpost.SetCompleteMissionAdCooldown);
    }

    private void SetFactionsRelationship(Msg.AvanpostStartDataResponse data)
    {
        var levels = new LevelsStuff([.. data.FactionLevelsStuff.Select(row => new FactionLevelStuff(row.Level, row.RequirePoints))]);
        int maxLevel = data.FactionLevelsStuff.Max(row => row.Level);
        Models.AvanpostModel.SetFactionsRelationship([.. data.FactionsResponse.Factions.Select(ToFaction)]);

        FactionInfo ToFaction(Msg.FactionResponse standing)
        {
            var faction = new FactionInfo(standing.Key, standing.IsBigFaction, levels, maxLevel, data.RewardSXFaction);
            faction.Set(standing.Level, standing.CurrentPoints);
            return faction;
        }
    }

    private void RefreshMissionsInModel(Msg.RefreshMissionsResponse board) => Models.AvanpostModel.RefreshAvailableMission(
        [.. board.AvailableMissions.Select(ActiveMissionFactory.GetAvailableMission)], PriceFactory.GetPrice(board.RefreshPrice));
}
