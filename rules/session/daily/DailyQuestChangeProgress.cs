namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The new progress of a task, and the points that the player has earned with it.</summary>
public sealed record DailyQuestChangeProgress(TaskTypeEnum TaskType, DailyGroupEnum Group, int Progress, int Reward);

/// <summary>Handles all changes that one event has caused, in order.</summary>
public delegate void QuestGroupsDelegate(IEnumerable<DailyQuestChangeProgress> changes);
