namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One thing that a score chest holds at one dungeon level.</summary>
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

    // Nobody would see his daily tasks, since the window shows what the chests hold.
    public IReadOnlyList<ItemDropType> ForbiddenTypes => [ItemDropType.DTable];
}
