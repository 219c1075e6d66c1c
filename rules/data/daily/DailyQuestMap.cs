namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One tier of a daily or weekly task.</summary>
public sealed class DailyQuestMap : BaseItem
{
    public TaskTypeEnum Type { get; init; }
    public DailyGroupEnum Timer { get; init; }

    /// <summary>The progress that the tier asks for.</summary>
    public int Difficulty { get; init; }

    /// <summary>The score that it gives.</summary>
    public int Reward { get; init; }
}
