using Brassfold.Cinderlot.Lib.Remoting.Messages;
using SavedCooldown = Brassfold.Cinderlot.Lib.Save.V7.AdCooldown;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Creates a player's ad cooldowns from the tables and the saved record.</summary>
public static class AdCooldownsFactory
{
    public static AdCooldowns Create(IStuff stuff, TimeProvider time) => Create([], [], stuff, time);

    public static AdCooldowns Create(
        IReadOnlyList<SavedCooldown> adCooldownsSave, IReadOnlyList<SavedCooldown> adCooldownsGlobalSave, IStuff stuff, TimeProvider time)
    {
        Table<AdCooldownsMap> placements = stuff.Get<AdCooldownsMap>();
        Table<AdCooldownsGlobalMap> groups = stuff.Get<AdCooldownsGlobalMap>();
        SavedCooldown? unknown = adCooldownsSave.FirstOrDefault(saved => !placements.Has(saved.AdvertismentID))
            ?? adCooldownsGlobalSave.FirstOrDefault(saved => !groups.Has(saved.AdvertismentID));
        if (unknown is not null) throw new InvalidOperationException($"'{unknown}' from save doesn't represented in stuff");

        return new AdCooldowns(
            placements.Select(row => BuildPlacement(row, History(adCooldownsSave, row.AdvertismentID), time)),
            groups.GroupBy(row => row.GroupID).Select(rows => BuildGroup([.. rows], History(adCooldownsGlobalSave, rows.Key), time)));
    }

    /// <summary>
    /// Converts the cooldowns of ad placements to their saved form. Includes only placements whose ad cannot be watched now. The others
    /// start with an empty history at the next login.
    /// </summary>
    public static List<SavedCooldown> GetSave(AdCooldowns cooldownsModel) =>
        [.. cooldownsModel.UnreadyCooldowns.Select(placement => ToSave(placement.AdvertismentID, placement.Cooldown, placement.Count))];

    public static List<SavedCooldown> GetSaveGlobal(AdCooldowns cooldownsModel) =>
        [.. cooldownsModel.GlobalCooldowns.Select(group => ToSave(group.CooldownID, group.GetLongestCooldown(), group.Count))];

    public static AdCooldownResponse GetAdCooldown(AdCooldown adCooldown, TimerInterval globalCooldown) =>
        new(adCooldown.AdvertismentID, ReadyTicks(adCooldown.GetLongestCooldown()), ReadyTicks(globalCooldown));

    /// <summary>Checks the table with the cooldown of each ad placement. Throws an exception if a row is invalid.</summary>
    public static void Validate(IEnumerable<AdCooldownsMap> rows)
    {
        foreach (AdCooldownsMap row in rows)
            BuildPlacement(row, new SavedCooldown(), TimeProvider.System);
    }

    /// <summary>
    /// Checks the cooldowns that all ad placements share. Throws an exception if a table row is invalid or if rows with the same group ID
    /// contradict each other.
    /// </summary>
    public static void Validate(IEnumerable<AdCooldownsGlobalMap> rows)
    {
        foreach (IGrouping<string, AdCooldownsGlobalMap> group in rows.GroupBy(row => row.GroupID))
            BuildGroup([.. group], new SavedCooldown(), TimeProvider.System);
    }

    private static AdCooldown BuildPlacement(AdCooldownsMap row, SavedCooldown history, TimeProvider time)
    {
        if (!AdCooldowns.KnownIds.Contains(row.AdvertismentID))
            throw new InvalidOperationException($"'{row.AdvertismentID}' non known in model");

        TimeSpan cooldown = TimeSpan.FromMinutes(AdRange.NotNegative(row.Cooldown, nameof(row.Cooldown)));
        TimeSpan period = TimeSpan.FromMinutes(AdRange.NotNegative(row.LimitPeriod, nameof(row.LimitPeriod)));
        if ((row.Limit > 0) != (row.LimitPeriod > 0))
            throw new InvalidOperationException("Limit and LimitPeriod must both either declared or 0");
        if (row.LimitPeriod > 0 && period < cooldown) throw new InvalidOperationException("LimitPeriod is declared but less than Cooldown");

        DateTime lastView = LastView(history);
        return new AdCooldown(
            row.AdvertismentID,
            new TimerInterval(time, cooldown, lastView),
            new TimerInterval(time, period, lastView, quantized: true),
            row.Limit,
            history.ViewCount);
    }

    private static AdCooldownGlobal BuildGroup(IReadOnlyList<AdCooldownsGlobalMap> rows, SavedCooldown history, TimeProvider time)
    {
        string id = rows[0].GroupID;
        int minutes = rows[0].Period;
        if (rows.Any(row => row.Period != minutes)) throw new InvalidOperationException($"'{id}' contains ambiguous periods");
        if (rows.DistinctBy(row => row.Count).Count() < rows.Count) throw new InvalidOperationException($"'{id}' contains repeated counts");
        if (rows.Sum(row => (long)row.Cooldown) - rows.Max(row => row.Cooldown) > minutes)
            throw new InvalidOperationException($"'{id}' sum of cooldowns more then period");

        // The start of the period is not saved. Periods start at fixed times, so the start of the current one is calculated from the clock.
        // If the player watched his last ad before this start, the saved number of ads belongs to an earlier period and no longer counts.
        var period = new TimerInterval(time, TimeSpan.FromMinutes(minutes), quantized: true);
        DateTime lastView = LastView(history);
        int count = lastView < period.LastTime ? 0 : history.ViewCount;

        IEnumerable<AdCooldownLimit> tiers =
            from row in rows
            let started = row.Count <= count ? lastView : DateTime.MinValue
            select new AdCooldownLimit(row.Count, new TimerInterval(time, TimeSpan.FromMinutes(row.Cooldown), started));
        return new AdCooldownGlobal(time, id, period, tiers, count);
    }

    private static SavedCooldown History(IEnumerable<SavedCooldown> save, string id) =>
        save.FirstOrDefault(saved => saved.AdvertismentID == id) ?? new SavedCooldown();

    private static DateTime LastView(SavedCooldown history) => new((long)history.LastViewTime, DateTimeKind.Utc);

    private static SavedCooldown ToSave(string id, TimerInterval sinceLastView, int count) =>
        new(id, (ulong)sinceLastView.LastTime.Ticks, count);

    private static ulong ReadyTicks(TimerInterval timer) => timer.IsReady ? 0 : (ulong)timer.ReadyTime.Ticks;
}
