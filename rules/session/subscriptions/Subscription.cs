namespace Brassfold.Cinderlot.Lib.Model.Subscriptions;

/// <summary>A running subscription: one reward a day, and the reward of a day on which the player stays away is lost.</summary>
public sealed class Subscription
{
    public const int NothingReceived = -1;

    private static readonly TimeSpan Day = TimeSpan.FromHours(24);

    /// <summary>The longest that a local day lasts, on the night when the clocks go back.</summary>
    private static readonly TimeSpan LongestDay = TimeSpan.FromHours(25);

    private readonly TimeProvider clock;

    /// <summary>A new subscription. It is backdated, so that its first reward is due at once.</summary>
    public Subscription(SubscriptionInfo info, TimeProvider clock) : this(info, clock, clock.UtcNow() - 7 * Day, NothingReceived)
    {
    }

    public Subscription(SubscriptionInfo info, TimeProvider clock, DateTime lastUpdate, int lastReceivedRewardIndex)
    {
        if (info.RewardIntervalType != "Daily")
            throw new NotImplementedException($"Subscription RewardIntervalType `{info.RewardIntervalType}` in `{info.Key}`");
        if (info.RewardIntervalMissPunish != "Lose")
            throw new NotImplementedException($"RewardIntervalMissPunish wrong type `{info.RewardIntervalMissPunish}`");

        this.clock = clock;
        Info = info;
        TimerInterval = new TimerInterval(clock, Day, lastUpdate);
        LastReceivedRewardIndex = lastReceivedRewardIndex;
    }

    public SubscriptionInfo Info { get; }

    public TimerInterval TimerInterval { get; }

    /// <summary>The position among the rewards, counted from 0, of the last claim.</summary>
    public int LastReceivedRewardIndex { get; private set; }

    public bool IsCompleted => LastReceivedRewardIndex >= Info.Rewards.Count;

    /// <summary>The position that a claim would reach today. No day counts before the first claim.</summary>
    public int DueRewardIndex => HasBegun ? LastReceivedRewardIndex + TimerInterval.TimesReady : 0;

    /// <summary>Whether the next claim brings anything.</summary>
    public bool HasRewardLeft => Math.Max(DueRewardIndex, LastReceivedRewardIndex + 1) < Info.Rewards.Count;

    private bool HasBegun => LastReceivedRewardIndex != NothingReceived;

    /// <summary>Claims today's reward, if one is left.</summary>
    /// <param name="localDate">The ticks of the player's last midnight. The first claim makes it the hour of all later ones.</param>
    /// <param name="tolerance">What the day may lack, if it is the first since the last claim.</param>
    public IReadOnlyList<RewardInfo> UpdateRewards(long localDate, TimeSpan tolerance)
    {
        int due = 0;
        if (HasBegun)
        {
            // Never for a day after it: that would lose the reward of the whole one.
            TimerInterval.TryShift(TimerInterval.IsReady ? TimeSpan.Zero : tolerance, out int days);
            due = LastReceivedRewardIndex + days;
        }
        else
        {
            TimerInterval.LastTime = BelievableMidnight(localDate);
        }

        bool isGranted = due > LastReceivedRewardIndex && due < Info.Rewards.Count;
        LastReceivedRewardIndex = due;
        return isGranted ? [Info.Rewards[due]] : [];
    }

    // The client names the date. One far back would bring rewards early, one ahead would block them.
    private DateTime BelievableMidnight(long ticks)
    {
        long now = clock.UtcNow().Ticks;
        return new DateTime(Math.Clamp(ticks, now - LongestDay.Ticks, now), DateTimeKind.Utc);
    }
}
