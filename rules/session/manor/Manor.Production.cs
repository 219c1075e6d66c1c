namespace Brassfold.Cinderlot.Lib.Model;

// Nothing runs while the player is away: the cycles are counted, by division, when somebody asks.
public sealed partial class Manor
{
    /// <summary>One interval is one cycle; its last time is the end of the last cycle that was paid out.</summary>
    public TimerInterval DeliveryTimer { get; }

    /// <summary>Production is boosted until this is ready; null before the first boost.</summary>
    public TimerInterval? AdsBoostTimer { get; private set; }

    /// <summary>The length of a cycle. Every step of the speed-up service takes a second off.</summary>
    public static TimeSpan GetDeliveryInterval(Services.Services services, IStuff stuff)
    {
        int steps = services.ServicesDict[ServiceTypeEnum.manor_speedup].Index;
        float seconds = Math.Max(TickIntervalMin, stuff.GlobalVariables.Baracks.BaseTeakTime - steps);
        return TimeSpan.FromMilliseconds(Math.Round(seconds * 1000.0, MidpointRounding.AwayFromZero));
    }

    public void UpdateDeliveryInterval(Services.Services services, IStuff tables) =>
        DeliveryTimer.Interval = GetDeliveryInterval(services, tables);

    /// <summary>Lengthens a boost that is running, or starts a new one.</summary>
    public void AddBoostTime(TimeSpan addedTime)
    {
        if (AdsBoostTimer is { IsReady: false }) AdsBoostTimer.Interval += addedTime;
        else AdsBoostTimer = new TimerInterval(clock, addedTime);
    }

    /// <summary>Pays out all completed cycles, as far as there is room; false when none has completed.</summary>
    /// <param name="tolerance">What the last cycle may lack.</param>
    /// <param name="added">What has come.</param>
    public bool TrySettle(TimeSpan tolerance, out Dictionary<ResourceEnum, float> added)
    {
        added = [];
        DateTime since = DeliveryTimer.LastTime;
        if (!DeliveryTimer.TryShift(tolerance, out int cycles)) return false;

        int boosted = GetBoostedCyclesCount(since, cycles);
        int normal = cycles - boosted;
        float boost = stuff.GlobalVariables.RewardedAds.ManorSpeedUpAmount + 1;
        foreach (ManorBuilding building in Buildings.Values)
        {
            float output = Math.Min(building.Tick(normal, 1) + building.Tick(boosted, boost), building.Capacity - building.Amount);
            if (output > 0) added[building.ResourceType] = output;
        }

        // Not through the buildings: only the holder of all stores tells the quests.
        resources.Add(added);
        return true;
    }

    /// <summary>The due cycles that ended no later than the boost, also those from before it began.</summary>
    private int GetBoostedCyclesCount(DateTime since, int cycles)
    {
        if (AdsBoostTimer is null) return 0;

        long cyclesUntilItsEnd = (AdsBoostTimer.ReadyTime - since).Ticks / DeliveryTimer.Interval.Ticks;
        return (int)Math.Clamp(cyclesUntilItsEnd, 0, cycles);
    }
}
