namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A common mission reward. Each mission gives two of them. Their amounts depend on the reward points of the mission.</summary>
public sealed class JobsRewardItems : JobRewardRow, IContainDrop
{
    /// <summary>The price in reward points.</summary>
    [Within(1)]
    public int Cost { get; init; }

    public int Amount => 1;
}
