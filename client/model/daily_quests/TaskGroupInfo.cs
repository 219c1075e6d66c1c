using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.DailyQuests;

/// <summary>The tasks of a day or a week, as the server has sent them.</summary>
public sealed record TaskGroupInfo(
    int Score, int RewardedScore, TimerModel Timer, IReadOnlyList<TaskInfo> TaskInfos, IReadOnlyList<RewardInfo> RewardInfos);

/// <summary>A task. <paramref name="Meta"/> is the faction that the player must hunt. It is empty for other tasks.</summary>
public sealed record TaskInfo(TaskTypeEnum TaskTypeEnum, int Progress, IReadOnlyList<TaskTier> TaskTiers, string Meta);

/// <summary>The progress that a task requires, and the score that the player gets for it.</summary>
public sealed record TaskTier(int Difficulty, int Reward) : ITaskTierModel;

/// <summary>A chest that the player can open when he has reached the required score.</summary>
public sealed record RewardInfo(string Key, string Art, int Threshold, RewardDrop RewardDrops);

/// <summary>The contents of a chest that the player gets for his daily or weekly tasks.</summary>
public sealed record RewardDrop(
    Dictionary<ResourceEnum, int> Resources, Dictionary<CurrencyEnum, int> Currencies, IReadOnlyList<IItem> Items);
