using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.DailyQuests;

/// <summary>The tasks of a day or a week as the server tells them.</summary>
public sealed record TaskGroupInfo(
    int Score, int RewardedScore, TimerModel Timer, IReadOnlyList<TaskInfo> TaskInfos, IReadOnlyList<RewardInfo> RewardInfos);

/// <summary>One task; <paramref name="Meta"/> is the stem of its text keys.</summary>
public sealed record TaskInfo(TaskTypeEnum TaskTypeEnum, int Progress, IReadOnlyList<TaskTier> TaskTiers, string Meta);

/// <summary>A progress to reach, and the score that it gives.</summary>
public sealed record TaskTier(int Difficulty, int Reward) : ITaskTierModel;

/// <summary>A chest that opens at a score.</summary>
public sealed record RewardInfo(string Key, string Art, int Threshold, RewardDrop RewardDrops);

/// <summary>What lies in a chest.</summary>
public sealed record RewardDrop(
    Dictionary<ResourceEnum, int> Resources, Dictionary<CurrencyEnum, int> Currencies, IReadOnlyList<IItem> Items);
