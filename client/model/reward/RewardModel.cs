namespace Brassfold.Cinderlot.Model.Reward;

public interface IRewardModel
{
    event Action OnCleared;

    /// <summary>Whether another reward is waiting.</summary>
    bool HasReward { get; }

    IReadOnlyModelItem<IRewardArgs?> CurrentReward { get; }

    /// <summary>Shows the next waiting reward. Does nothing if the player still has to take the current reward.</summary>
    void ApplyQueueReward();

    void TakeButtonPressed();
    void AddRewardToQueue(RewardArgs args);

    /// <summary>Removes all waiting rewards, because another player has logged in or the player's data were deleted.</summary>
    void Clear();
}

/// <summary>Shows rewards one after another, in the order in which they arrived.</summary>
public sealed class RewardModel(INestedStateMachine windows) : IRewardModel, ICurrencyRewardProvider
{
    private readonly ModelItem<IRewardArgs?> currentReward = new(null);
    private readonly Queue<RewardArgs> rewardsQueue = [];
    private bool rewardTaken = true;

    public event Action<ICurrencyInfo>? OnCurrencyRewardAdded;

    public event Action? OnCleared;

    public static EventArgs Take { get; } = new("take");

    public bool HasReward => rewardsQueue.Count > 0;

    public IReadOnlyModelItem<IRewardArgs?> CurrentReward => currentReward;

    [Inject]
    public void Initialize() => windows.OnStateChanged += Windows_OnStateChanged;

    public void AddRewardToQueue(RewardArgs args)
    {
        if (args.IsEmpty() && args.IsReady) return;

        rewardsQueue.Enqueue(args);
        foreach (ICurrencyInfo currency in args.Currency) OnCurrencyRewardAdded?.Invoke(currency);
    }

    public void ApplyQueueReward()
    {
        if (!HasReward) throw new NullReferenceException("Queue rewardsQueue does not contain a reward");
        if (!rewardTaken) return;

        currentReward.Set(rewardsQueue.Dequeue());
        rewardTaken = false;
    }

    public void TakeButtonPressed()
    {
        rewardTaken = true;
        if (HasReward) ApplyQueueReward();
        else windows.Event(Take, requireTransition: false);
    }

    public void Clear()
    {
        rewardsQueue.Clear();
        rewardTaken = true;
        OnCleared?.Invoke();
    }

    /// <summary>
    /// Closes the reward window if a reconnect has opened it again after its reward had been taken or discarded. If another reward is
    /// waiting, shows that one instead.
    /// </summary>
    private void Windows_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        bool isResumed = typeof(IConnectionPendingState).IsAssignableFrom(fromState) && toState == typeof(Fsm.Reward.RewardState);
        if (isResumed && rewardTaken) TakeButtonPressed();
    }
}
