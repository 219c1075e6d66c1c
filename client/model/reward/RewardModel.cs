namespace Brassfold.Cinderlot.Model.Reward;

public interface IRewardModel
{
    event Action OnCleared;

    /// <summary>Whether a reward waits behind the one on screen.</summary>
    bool HasReward { get; }

    IReadOnlyModelItem<IRewardArgs?> CurrentReward { get; }

    /// <summary>Puts the next reward on screen, unless the one there has not been taken.</summary>
    void ApplyQueueReward();

    void TakeButtonPressed();
    void AddRewardToQueue(RewardArgs args);

    /// <summary>Forgets what is queued, when another player logs in.</summary>
    void Clear();
}

/// <summary>Shows rewards one after another, in the order in which they came.</summary>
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

    /// <summary>A reconnect returns to the reward even if that has gone meanwhile, and only taking it leads out of there.</summary>
    private void Windows_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        bool isResumed = typeof(IConnectionPendingState).IsAssignableFrom(fromState) && toState == typeof(Fsm.Reward.RewardState);
        if (isResumed && rewardTaken) TakeButtonPressed();
    }
}
