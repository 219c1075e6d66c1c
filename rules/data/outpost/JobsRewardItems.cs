namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A common mission reward. Each mission offers two of them. Their amounts depend on the reward points of the mission.</summary>
public sealed class JobsRewardItems : JobRewardRow, IContainDrop
{
    /// <summary>The number of the mission's reward points that one unit of this reward costs.</summary>
    [Within(1)]
    public int Cost { get; init; }

    public int Amount => 1;
}
