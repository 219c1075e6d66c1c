namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A special reward, of which a mission gives one.</summary>
public sealed class JobRewardSpecial : JobRewardRow, IContainDrop
{
    public int Amount { get; init; }
}
