namespace Brassfold.Cinderlot.Lib.Model.Subscriptions;

/// <summary>A subscription with one reward per day. If the player misses a day, he loses its reward.</summary>
public sealed class Subscription
{
    public const int NothingReceived = -1;

    private static readonly TimeSpan Day = TimeSpan.FromHours(24);

    /// <summary>The longest day in local time in almost all time zones: the one on which daylight saving time ends.</summary>
    private static readonly TimeSpan MaxDay = TimeSpan.FromHours(25);

    private readonly TimeProvider clock;

    /// <summary>Creates a new subscription. Its start is in the past, so that the first reward is available immediately.</summary>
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

    /// <summary>
    /// The index of the last received reward, starting at 0, or <see cref="NothingReceived"/>. After a claim when no reward was left, it is
    /// higher than all indexes.
    /// </summary>
    public int LastReceivedRewardIndex { get; private set; }

    public bool IsCompleted => LastReceivedRewardIndex >= Info.Rewards.Count;

    /// <summary>
    /// The index of the reward that the player would receive now, or of today's reward if he has already received it. Days count only after
    /// he has received the first reward.
    /// </summary>
    public int DueRewardIndex => HasBegun ? LastReceivedRewardIndex + TimerInterval.TimesReady : 0;

    /// <summary>Whether the subscription still has a reward that the player can receive today or later.</summary>
    public bool HasRewardLeft => Math.Max(DueRewardIndex, LastReceivedRewardIndex + 1) < Info.Rewards.Count;

    private bool HasBegun => LastReceivedRewardIndex != NothingReceived;

    /// <summary>Claims today's reward. Returns an empty list if there is none.</summary>
    /// <param name="localDate">
    /// The player's last midnight, in ticks. If he claims the first reward, all later days start at this time.
    /// </param>
    /// <param name="tolerance">If the first day since the last reward ends within this time, it already counts as finished.</param>
    public IReadOnlyList<RewardInfo> UpdateRewards(long localDate, TimeSpan tolerance)
    {
        int due = 0;
        if (HasBegun)
        {
            // The tolerance is only used if no day has ended yet. Otherwise, it could add another day, and the player would lose a reward.
            TimerInterval.TryShift(TimerInterval.IsReady ? TimeSpan.Zero : tolerance, out int days);
            due = LastReceivedRewardIndex + days;
        }
        else
        {
            TimerInterval.LastTime = LimitToLastDay(localDate);
        }

        bool isGranted = due > LastReceivedRewardIndex && due < Info.Rewards.Count;
        LastReceivedRewardIndex = due;
        return isGranted ? [Info.Rewards[due]] : [];
    }

    // Limits the date that the client sends to the last 25 hours. With an earlier date, the player would get rewards too early. With a date
    // in the future, he would have to wait longer for his next rewards.
    private DateTime LimitToLastDay(long ticks)
    {
        long now = clock.UtcNow().Ticks;
        return new DateTime(Math.Clamp(ticks, now - MaxDay.Ticks, now), DateTimeKind.Utc);
    }
}
