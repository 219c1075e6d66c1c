namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A special reward. Each mission gives one of them.</summary>
public sealed class JobRewardSpecial : JobRewardRow, IContainDrop
{
    public int Amount { get; init; }
}
