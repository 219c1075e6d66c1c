using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.Model.Client;

/// <summary>Converts messages about missions to the client's models.</summary>
public static class ActiveMissionFactory
{
    public static ActiveMissionModel GetActiveMission(Msg.ActiveMissionResponse mission, Func<long, long> timeConverter) =>
        new(mission.Key, mission.Faction, mission.ReservedCar)
        {
            CompleteTime = timeConverter(mission.CompleteTime),
            Items = [.. mission.Items.Select(ClientSession.ItemFactory.GetItem)],
            FameReward = mission.FameReward,
            FactionReward = mission.FactionReward,
            CurrencyRewards = [.. mission.CurrencyRewards.Select(GetPay)],
        };

    public static AvailableMissionModel GetAvailableMission(Msg.AvailableMissionResponse mission) =>
        new(mission.Id, mission.Key, mission.Faction)
        {
            DurationTime = TimeSpan.FromSeconds(mission.DurationSeconds),
            RequirePower = mission.RequirePower,
            IsLocked = mission.IsLocked,
            RewardItems = [.. mission.Items.Select(ClientSession.ItemFactory.GetItem)],
            RequireRoles = [.. mission.RequireClasses.Select(role => (CharacterRoleEnum)role)],
            RewardCurrencies = [.. mission.CurrencyRewards.Select(GetPay)],
            FameReward = mission.FameReward,
            FactionReward = mission.FactionReward,
        };

    private static CurrencyInfo GetPay(Msg.CurrencyMissionRewardResponse pay) => new((CurrencyEnum)pay.CurrencyType, pay.Amount);
}
