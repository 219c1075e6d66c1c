namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="QuestTask"/>
public interface IQuestTask
{
    TaskTypeEnum Type { get; }
    DailyGroupEnum Group { get; }

    /// <summary>From the easiest to the hardest.</summary>
    IReadOnlyList<ITaskTier> Tiers { get; }

    /// <summary>The only dungeon level at which the task is given, or null when it is given at all of them.</summary>
    int? DungeonLevel { get; }
}

/// <summary>A daily or weekly task.</summary>
public sealed record QuestTask(TaskTypeEnum Type, DailyGroupEnum Group, IReadOnlyList<ITaskTier> Tiers, int? DungeonLevel = null)
    : IQuestTask;
