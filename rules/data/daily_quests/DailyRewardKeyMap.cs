namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A chest that players open when their daily or weekly score is high enough.</summary>
public sealed class DailyRewardKeyMap : BaseItem
{
    [Indexed]
    public string RewardKey { get; init; } = "";

    public DailyGroupEnum RewardTimer { get; init; }
    public string GraphicsKey { get; init; } = "";

    /// <summary>The score at which players can open the chest. Opening it does not reduce the score.</summary>
    [Within(1)]
    public int OpenCost { get; init; }
}
