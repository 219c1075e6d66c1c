namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Limits how often a player can watch the ad of one placement.</summary>
public sealed class AdCooldown(string advertismentID, TimerInterval cooldown, TimerInterval limitPeriod, int limit, int count)
{
    public event Action? OnAdViewed;

    public string AdvertismentID { get; } =
        string.IsNullOrEmpty(advertismentID) ? throw new ArgumentException("advertismentID is null or empty") : advertismentID;

    /// <summary>The time that the player must wait after each view of the ad.</summary>
    public TimerInterval Cooldown => cooldown;

    public TimerInterval LimitPeriod => limitPeriod;

    /// <summary>The number of times that the player can watch the ad in one period, or 0 for no limit.</summary>
    public int Limit { get; } = AdRange.NotNegative(limit, "limit");

    /// <summary>
    /// The number of views that count towards the limit. It is reset by the first view in a new period, and by a login if the ad was ready
    /// when the player was last saved.
    /// </summary>
    public int Count { get; private set; } = AdRange.NotNegative(count, "count");

    public bool OnCooldown => !Cooldown.IsReady;

    public bool OnLimit => Limit > 0 && Count >= Limit && !LimitPeriod.IsReady;

    public bool IsReady => !OnCooldown && !OnLimit;

    public void SetAdViewed()
    {
        if (LimitPeriod.IsReady)
        {
            Count = 0;
            LimitPeriod.Shift();
        }

        Count++;
        Cooldown.Restart();
        OnAdViewed?.Invoke();
    }

    /// <summary>The timer that must end before the player can watch the ad again.</summary>
    public TimerInterval GetLongestCooldown() => OnLimit && LimitPeriod.ReadyTime > Cooldown.ReadyTime ? LimitPeriod : Cooldown;
}
