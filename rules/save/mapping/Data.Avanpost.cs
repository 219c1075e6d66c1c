namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    private static Avanpost LoadAvanpost(Save.V16.Avanpost record, IStuff stuff, TimeProvider clock)
    {
        var avanpost = new Avanpost(stuff, clock)
        {
            ForceRefreshCounter = record.ForceRefreshCounter,
            MissionsSlotsPurchased = record.MissionsSlotsPurchased,
            MissionsCounter = record.MissionsCounter,
            LastMissionsLimitRefresh = record.LastMissionsLimitRefresh,
        };
        avanpost.DeliveryTimer.LastTime =
            SavedTime.At(SavedTime.At(record.NextRefreshDateTime).Ticks - avanpost.DeliveryTimer.Interval.Ticks);
        avanpost.FameLevel.Set(Math.Clamp(record.FameLevel, 1, avanpost.FameLevel.MaxLevel), record.FamePoints);
        foreach (Save.Faction faction in record.Factions)
        {
            if (avanpost.FindFaction(faction.Key) is { } known)
                known.RelationShipLevel.Set(faction.RelationshipLevel, faction.RelationshipPoints);
            else UnknownKeys.Add("faction", faction.Key);
        }

        avanpost.AvailableMissions.Set(GetOffered(record.AvailableMissions, "job", mission => mission.Key, mission => new AvailableMission(
            mission.Id, mission.Key, mission.Faction, mission.DurationSeconds, mission.RequirePower,
            requireClasses: mission.RequireClasses.Select(role => (CharacterRoleEnum)role),
            items: ItemsFactory.GetItems(mission.Items, stuff), mission.IsLocked, mission.FameReward, mission.FactionReward,
            currencyRewards: mission.CurrencyReward.Select(LoadCurrencyReward))));
        avanpost.ActiveMissions.AddRange(record.ActiveMissions.Select(mission => new ActiveMission(
            mission.Key, mission.Faction, mission.CompleteTime, mission.CarIndex, items: ItemsFactory.GetItems(mission.Items, stuff),
            mission.FameReward, mission.FactionReward, currencyRewards: mission.CurrencyReward.Select(LoadCurrencyReward))));
        return avanpost;
    }

    private static Save.V16.Avanpost StoreAvanpost(Avanpost avanpost) => new()
    {
        NextRefreshDateTime = avanpost.DeliveryTimer.ReadyTime.Ticks,
        ForceRefreshCounter = avanpost.ForceRefreshCounter,
        MissionsSlotsPurchased = avanpost.MissionsSlotsPurchased,
        MissionsCounter = avanpost.MissionsCounter,
        LastMissionsLimitRefresh = avanpost.LastMissionsLimitRefresh,
        FameLevel = avanpost.FameLevel.Level,
        FamePoints = avanpost.FameLevel.Points,
        Factions =
        {
            avanpost.Factions.Select(faction =>
                new Save.Faction(faction.Key, faction.RelationShipLevel.Level, faction.RelationShipLevel.Points)),
        },
        AvailableMissions = { avanpost.AvailableMissions.CurrentObjects.Select(StoreMission) },
        ActiveMissions = { avanpost.ActiveMissions.Select(StoreMission) },
    };

    private static Save.V16.AvailableMission StoreMission(AvailableMission mission) => new(
        mission.Id, mission.Key, mission.Faction, mission.DurationSeconds, mission.RequirePower,
        requireClasses: mission.RequireClasses.Select(role => (int)role), ItemsFactory.GetItems(mission.Items), mission.IsLocked,
        mission.FameReward, mission.FactionReward, currencyReward: mission.CurrencyRewards.Select(StoreCurrencyReward));

    private static Save.V16.ActiveMission StoreMission(ActiveMission mission) => new(
        mission.Key, mission.Faction, mission.CarIndex, mission.CompleteTime, ItemsFactory.GetItems(mission.Items), mission.FameReward,
        mission.FactionReward, currencyReward: mission.CurrencyRewards.Select(StoreCurrencyReward));

    private static CurrencyMissionReward LoadCurrencyReward(Save.CurrencyReward reward) => new((CurrencyEnum)reward.Type, reward.Amount);

    private static Save.CurrencyReward StoreCurrencyReward(CurrencyMissionReward reward) => new((int)reward.Type, reward.Amount);
}
