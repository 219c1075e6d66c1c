namespace Brassfold.Cinderlot.Model.Subscriptions;

public interface ISubscriptionRewards
{
    int Index { get; }
    IReadOnlyDictionary<CurrencyEnum, int> Currency { get; }
    IReadOnlyDictionary<ResourceEnum, float> Resources { get; }
}

/// <summary>The reward of a subscription for one day.</summary>
public sealed record SubscriptionRewards(
    int Index, IReadOnlyDictionary<CurrencyEnum, int> Currency, IReadOnlyDictionary<ResourceEnum, float> Resources) : ISubscriptionRewards;

public interface ISubscriptionItem
{
    string Key { get; }
    string ArtKey { get; }
    int LastRewardIndex { get; }
    IReadOnlyList<ISubscriptionRewards> SubscriptionRewards { get; }
    bool IsReady { get; }
    ITimerModel TimerModel { get; }
    int DaysLeft { get; }

    /// <summary>Copies the timer and the index of the last reward from another object. The list of rewards stays the same.</summary>
    void UpdateData(ISubscriptionItem other);
}

/// <summary>A subscription, with its daily rewards and the player's progress.</summary>
public sealed class SubscriptionItem(
    string key, string artKey, TimerModel timer, int lastRewardIndex, IReadOnlyList<ISubscriptionRewards> rewards) : ISubscriptionItem
{
    public string Key => key;

    public string ArtKey => artKey;

    public int LastRewardIndex { get; private set; } = lastRewardIndex;

    public IReadOnlyList<ISubscriptionRewards> SubscriptionRewards => rewards;

    public ITimerModel TimerModel => timer;

    public bool IsReady => timer.IsReady && DaysLeft > 0;

    public int DaysLeft => Math.Max(0, rewards.Count - LastRewardIndex - 1);

    public void UpdateData(ISubscriptionItem other)
    {
        timer.Initialize(other.TimerModel);
        LastRewardIndex = other.LastRewardIndex;
    }
}
