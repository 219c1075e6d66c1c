namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="QuestReward"/>
public interface IQuestReward
{
    string Key { get; }
    DailyGroupEnum Group { get; }
    string Art { get; }

    /// <summary>The number of points that opens the chest.</summary>
    int Threshold { get; }

    int DungeonLevel { get; }
    IReadOnlyList<IContainDrop> Content { get; }
}

/// <summary>A chest that the player earns with points from daily or weekly tasks. Each dungeon level has its own chests.</summary>
public sealed class QuestReward(
    string key,
    DailyGroupEnum group,
    string art,
    int threshold,
    int dungeonLevel,
    IEnumerable<IContainDrop> content) : IQuestReward
{
    public string Key => key;
    public DailyGroupEnum Group => group;
    public string Art => art;
    public int Threshold => threshold;
    public int DungeonLevel => dungeonLevel;
    public IReadOnlyList<IContainDrop> Content { get; } = [.. content];
}
