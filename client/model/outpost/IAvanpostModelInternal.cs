using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Avanpost;

/// <summary>The methods of the outpost that the client session calls.</summary>
public interface IAvanpostModelInternal
{
    /// <summary>Sets the outpost's data at login. Must be called after the first list of available missions has been set.</summary>
    void SetStartData(AvanpostStartData data);

    void SetFame(int level, int currentPoints, IReadOnlyCollection<FameLevelStuff> fameStuff, float fameBonusMod);
    void SetFactionsRelationship(List<FactionInfo> factions);
    void RefreshAvailableMission(List<AvailableMissionModel> missions, IPrice forceRefreshPrice);
    void SetMissionsTimerReduceAdCooldown(string advertisementID, long cooldown, long globalCooldown);
    void SetCompleteMissionAdCooldown(string advertisementID, long cooldown, long globalCooldown);
    void UnlockMissionSlotUpdatePrice(IPrice newUnlockPrice);
    void AddActiveMission(ActiveMissionModel activeMissionModel);
    void UnlockActiveMissionsInterface();

    /// <summary>Removes the missions of these cars, adds their fame and reputation, and shows their rewards.</summary>
    void ApplyRewards(IEnumerable<int> indexes);

    void ApplyReduceMissionTimerByAds(long completeTime, int missionIndex);
}

/// <summary>The state of the outpost at login, without the available missions, the fame and the factions.</summary>
public sealed record AvanpostStartData
{
    public TimeSpan MissionsLimitRefreshInterval { get; init; }

    public TimeSpan MissionsLimitRefreshTimeLeft { get; init; }

    public int MissionsLimitUsed { get; init; }

    public IPrice? UnlockSlotPrice { get; init; }

    public List<ActiveMissionModel> ActiveMissions { get; init; } = [];

    public int FreeCompleteTreshold { get; init; }

    public int AdCompleteTreshold { get; init; }

    public decimal PriceForMinute { get; init; }

    public TimerInitializeData DeliveryTimer { get; init; }

    public int ReduceMissionTimerAd { get; init; }
}
