namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>When the advertisement of one placement may be watched again.</summary>
public sealed class AdCooldown(string advertismentID, TimerInterval cooldown, TimerInterval limitPeriod, int limit, int count)
{
    public event Action? OnAdViewed;

    public string AdvertismentID { get; } =
        string.IsNullOrEmpty(advertismentID) ? throw new ArgumentException("advertismentID is null or empty") : advertismentID;

    /// <summary>Runs from the last view.</summary>
    public TimerInterval Cooldown => cooldown;

    public TimerInterval LimitPeriod => limitPeriod;

    /// <summary>The views allowed in one period. 0 means any number.</summary>
    public int Limit { get; } = AdRange.NotNegative(limit, "limit");

    /// <summary>The views in the current period.</summary>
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

    /// <summary>The timer for which the player really has to wait.</summary>
    public TimerInterval GetLongestCooldown() => OnLimit && LimitPeriod.ReadyTime > Cooldown.ReadyTime ? LimitPeriod : Cooldown;
}
