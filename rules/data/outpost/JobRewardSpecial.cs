namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A special mission reward. Each mission offers exactly one special reward.</summary>
public sealed class JobRewardSpecial : JobRewardRow, IContainDrop
{
    public int Amount { get; init; }
}
