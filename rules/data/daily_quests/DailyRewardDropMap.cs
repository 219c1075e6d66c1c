namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A part of the contents of a chest for daily or weekly tasks, at one dungeon level.</summary>
public sealed class DailyRewardDropMap : BaseItem, IContainDrop
{
    [Indexed]
    [RefersTo<DailyRewardKeyMap>]
    public string RewardKey { get; init; } = "";

    public ItemDropType DropType { get; init; }
    public string DropKey { get; init; } = "";

    [DataName("DropAmount")]
    public int Amount { get; init; }

    public int DungeonLevel { get; init; }

    // The window with the daily tasks shows the contents of each chest. A drop table is not allowed, because it has no fixed contents that
    // the window could show.
    public IReadOnlyList<ItemDropType> ForbiddenTypes => [ItemDropType.DTable];
}
