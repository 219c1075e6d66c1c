namespace Brassfold.Cinderlot.Lib.Model;

// Calculates the production of the manor. Nothing runs while the player is away. Instead, the finished cycles are calculated from the
// elapsed time.
public sealed partial class Manor
{
    /// <summary>
    /// The timer of the production. Its interval is the length of one cycle. Its <see cref="TimerInterval.LastTime"/> is the end of the
    /// last cycle whose output the player has received.
    /// </summary>
    public TimerInterval DeliveryTimer { get; }

    /// <summary>The timer of the production boost that the player gets for watching ads. Null before the first boost.</summary>
    public TimerInterval? AdsBoostTimer { get; private set; }

    /// <summary>The length of a production cycle. Each use of the speed-up service reduces it by one second.</summary>
    public static TimeSpan GetDeliveryInterval(Services.Services services, IStuff stuff)
    {
        int steps = services.ServicesDict[ServiceTypeEnum.manor_speedup].Index;
        float seconds = Math.Max(TickIntervalMin, stuff.GlobalVariables.Baracks.BaseTeakTime - steps);
        return TimeSpan.FromMilliseconds(Math.Round(seconds * 1000.0, MidpointRounding.AwayFromZero));
    }

    public void UpdateDeliveryInterval(Services.Services services, IStuff tables) =>
        DeliveryTimer.Interval = GetDeliveryInterval(services, tables);

    /// <summary>Extends the current boost or starts a new one.</summary>
    public void AddBoostTime(TimeSpan addedTime)
    {
        if (AdsBoostTimer is { IsReady: false }) AdsBoostTimer.Interval += addedTime;
        else AdsBoostTimer = new TimerInterval(clock, addedTime);
    }

    /// <summary>Adds the output of all finished cycles to the stores, as far as it fits. Returns false if no cycle has finished.</summary>
    /// <param name="tolerance">If the last cycle ends within this time, it already counts as finished.</param>
    /// <param name="added">The resources that were added.</param>
    public bool TryProduce(TimeSpan tolerance, out Dictionary<ResourceEnum, float> added)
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

        // The output is added through the player's resources and not through the buildings, because only the resources report changes to
        // the quests.
        resources.Add(added);
        return true;
    }

    /// <summary>
    /// The number of finished cycles that ended before the end of the boost. Cycles that ended before the boost started count, too.
    /// </summary>
    private int GetBoostedCyclesCount(DateTime since, int cycles)
    {
        if (AdsBoostTimer is null) return 0;

        long cyclesUntilItsEnd = (AdsBoostTimer.ReadyTime - since).Ticks / DeliveryTimer.Interval.Ticks;
        return (int)Math.Clamp(cyclesUntilItsEnd, 0, cycles);
    }
}
