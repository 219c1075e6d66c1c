namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A chest that the daily or weekly score opens.</summary>
public sealed class DailyRewardKeyMap : BaseItem
{
    [Indexed]
    public string RewardKey { get; init; } = "";

    public DailyGroupEnum RewardTimer { get; init; }
    public string GraphicsKey { get; init; } = "";

    /// <summary>The score from which the chest opens. None is spent.</summary>
    [Within(1)]
    public int OpenCost { get; init; }
}
