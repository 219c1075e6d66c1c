namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The new progress of a task after a game event, and the points that the player has earned with this event.</summary>
public sealed record DailyQuestChangeProgress(TaskTypeEnum TaskType, DailyGroupEnum Group, int Progress, int Reward);

/// <summary>Handles the progress that one game event has caused in the player's daily and weekly tasks.</summary>
public delegate void QuestGroupsDelegate(IEnumerable<DailyQuestChangeProgress> changes);
