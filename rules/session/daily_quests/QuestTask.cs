namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="QuestTask"/>
public interface IQuestTask
{
    TaskTypeEnum Type { get; }
    DailyGroupEnum Group { get; }

    /// <summary>The tiers of the task, from the easiest to the hardest.</summary>
    IReadOnlyList<ITaskTier> Tiers { get; }

    /// <summary>The dungeon level to which the task belongs, or null if it belongs to all of them.</summary>
    int? DungeonLevel { get; }
}

/// <summary>A daily or weekly task with one or more tiers. The player earns points for each tier.</summary>
public sealed record QuestTask(TaskTypeEnum Type, DailyGroupEnum Group, IReadOnlyList<ITaskTier> Tiers, int? DungeonLevel = null)
    : IQuestTask;
