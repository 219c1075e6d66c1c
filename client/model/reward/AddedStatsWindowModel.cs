using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Reward;

public interface IAddedStatsWindowModel
{
    event Action OnStatsChanged;

    IItem? Item { get; }
    IEnumerable<IReadOnlyStat> AddedStats { get; }
    bool HasReward { get; }

    void ApplyAddedStats();
    void TakeButtonPressed();
    void AddStatsArgs(AddedStatsArgs args);

    /// <summary>
    /// Removes all stats that have not been shown yet, because another player has logged in or the player's data were deleted.
    /// </summary>
    void Clear();
}

/// <summary>Shows the stats that talismans have gained, one upgrade after another.</summary>
public sealed class AddedStatsWindowModel(INestedStateMachine windows) : IAddedStatsWindowModel
{
    private readonly Queue<AddedStatsArgs> addedStatsQueue = [];

    public event Action? OnStatsChanged;

    public IItem? Item { get; set; }

    public IEnumerable<IReadOnlyStat> AddedStats { get; set; } = [];

    public bool HasReward => addedStatsQueue.Count > 0;

    public void AddStatsArgs(AddedStatsArgs args)
    {
        if (args.IsEmpty()) Log.Error("RewardArgs is empty");
        else addedStatsQueue.Enqueue(args);
    }

    public void ApplyAddedStats()
    {
        if (!addedStatsQueue.TryDequeue(out AddedStatsArgs next))
            throw new NullReferenceException("Queue rewardsQueue does not contain a reward");

        Item = next.Item;
        AddedStats = next.AddedStats!;
        OnStatsChanged?.Invoke();
    }

    public void TakeButtonPressed() => windows.Event(ClosableState.CloseButton);

    public void Clear() => addedStatsQueue.Clear();
}
