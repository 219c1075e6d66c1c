namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// A cooldown that the ads of all placements share. Its length depends on the number of ads that the player has watched in the current
/// period.
/// </summary>
public sealed class AdCooldownGlobal
{
    private readonly List<AdCooldownLimit> tiers;

    public AdCooldownGlobal(
        TimeProvider time, string cooldownID, TimerInterval limitPeriod, IEnumerable<AdCooldownLimit> cooldowns, int count)
    {
        ArgumentNullException.ThrowIfNull(cooldowns);
        tiers = [.. cooldowns.OrderBy(tier => tier.Limit)];
        if (tiers is not [{ Limit: 0 }, ..])
            tiers.Insert(0, new AdCooldownLimit(0, new TimerInterval(time, TimeSpan.Zero, DateTime.MinValue)));

        CooldownID = string.IsNullOrEmpty(cooldownID) ? throw new ArgumentException("cooldownID is null or empty") : cooldownID;
        LimitPeriod = limitPeriod;
        Count = AdRange.NotNegative(count, "count");
    }

    public string CooldownID { get; }

    public TimerInterval LimitPeriod { get; }

    /// <summary>
    /// The number of ads of all placements that count for the cooldown. It is reset by the first ad in a new period, and by a login if the
    /// last ad belongs to an earlier period.
    /// </summary>
    public int Count { get; private set; }

    public bool OnCooldown => !GetLongestCooldown().IsReady;

    /// <summary>Returns the cooldown that applies after <see cref="Count"/> ads.</summary>
    public AdCooldownLimit GetCooldownLimit() => tiers.Last(tier => tier.Limit <= Count);

    public TimerInterval GetLongestCooldown() => GetCooldownLimit().Cooldown;

    public void OnAdViewed()
    {
        if (LimitPeriod.IsReady)
        {
            Count = 0;
            LimitPeriod.Shift();
        }

        Count++;
        GetLongestCooldown().Restart();
    }
}

/// <summary>The cooldown that applies after the player has watched at least the given number of ads.</summary>
public sealed class AdCooldownLimit(int limit, TimerInterval cooldown)
{
    public int Limit { get; } = AdRange.NotNegative(limit, "limit");

    public TimerInterval Cooldown => cooldown;
}
