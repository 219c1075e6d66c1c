namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A common reward, which a mission pays for with its reward points.</summary>
public sealed class JobsRewardItems : JobRewardRow, IContainDrop
{
    /// <summary>In reward points.</summary>
    [Within(1)]
    public int Cost { get; init; }

    public int Amount => 1;
}
