namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A common reward. Missions have reward points, with which they buy their common rewards.</summary>
public sealed class JobsRewardItems : JobRewardRow, IContainDrop
{
    /// <summary>The price in reward points.</summary>
    [Within(1)]
    public int Cost { get; init; }

    public int Amount => 1;
}
