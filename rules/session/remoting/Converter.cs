namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Describes the missions, fame and factions of the outpost to the client.</summary>
public static class Converter
{
    private const string BigFaction = "big";

    public static Msg.AvailableMissionResponse GetAvailableMission(AvailableMission mission, IStuff stuff) => new()
    {
        Id = mission.Id,
        Key = mission.Key,
        Faction = mission.Faction,
        DurationSeconds = mission.DurationSeconds,
        RequirePower = mission.RequirePower,
        RequireClasses = { mission.RequireClasses.Select(role => (int)role) },
        Items = { ItemMessageFactory.Create(mission.Items, stuff) },
        IsLocked = mission.IsLocked,
        FameReward = mission.FameReward,
        FactionReward = mission.FactionReward,
        CurrencyRewards = { mission.CurrencyRewards.Select(GetReward) },
    };

    public static Msg.ActiveMissionResponse GetActiveMission(ActiveMission mission, IStuff stuff) => new()
    {
        Key = mission.Key,
        Faction = mission.Faction,
        CompleteTime = mission.CompleteTime,
        Items = { ItemMessageFactory.Create(mission.Items, stuff) },
        FameReward = mission.FameReward,
        FactionReward = mission.FactionReward,
        CurrencyRewards = { mission.CurrencyRewards.Select(GetReward) },
        ReservedCar = mission.CarIndex,
    };

    /// <summary>Describes a faction, and whether it is a big one. A faction that the tables do not contain counts as a small one.</summary>
    public static Msg.FactionResponse GetFaction(Faction faction, IStuff stuff) => new()
    {
        Key = faction.Key,
        Level = faction.RelationShipLevel.Level,
        CurrentPoints = faction.RelationShipLevel.Points,
        IsBigFaction = stuff.Get<JobsFactions>().Find(faction.Key)?.FactionType == BigFaction,
    };

    public static Msg.FameResponse TakeFameResponse(int fameLevel, int famePoints) => new(fameLevel, famePoints);

    private static Msg.CurrencyMissionRewardResponse GetReward(CurrencyMissionReward reward) => new((int)reward.Type, reward.Amount);
}
