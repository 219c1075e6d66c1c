namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>One task has advanced to a new progress; the reward is the score that this earned.</summary>
public sealed record DailyQuestChangeProgress(TaskTypeEnum TaskType, DailyGroupEnum Group, int Progress, int Reward);

/// <summary>Hears of all that one event has advanced, in order.</summary>
public delegate void QuestGroupsDelegate(IEnumerable<DailyQuestChangeProgress> changes);
