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

/// <summary>A score chest, with its contents for one dungeon level.</summary>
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
