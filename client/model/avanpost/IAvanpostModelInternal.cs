using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Avanpost;

/// <summary>The outpost as the client session writes it.</summary>
public interface IAvanpostModelInternal
{
    /// <summary>Follows the first board of a login.</summary>
    void SetStartData(AvanpostStartData data);

    void SetFame(int level, int currentPoints, IReadOnlyCollection<FameLevelStuff> fameStuff, float fameBonusMod);
    void SetFactionsRelationship(List<FactionInfo> factions);
    void RefreshAvailableMission(List<AvailableMissionModel> missions, IPrice forceRefreshPrice);
    void SetMissionsTimerReduceAdCooldown(string advertisementID, long cooldown, long globalCooldown);
    void SetCompleteMissionAdCooldown(string advertisementID, long cooldown, long globalCooldown);
    void UnlockMissionSlotUpdatePrice(IPrice newUnlockPrice);
    void AddActiveMission(ActiveMissionModel activeMissionModel);
    void UnlockActiveMissionsInterface();

    /// <summary>Ends the missions of these cars, adds their fame and standing, and shows what they brought.</summary>
    void ApplyRewards(IEnumerable<int> indexes);

    void ApplyReduceMissionTimerByAds(long completeTime, int missionIndex);
}

/// <summary>The outpost at login, apart from its board and the standings.</summary>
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
