using Brassfold.Cinderlot.Lib.Data;

namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class DailyQuestsModel
{
    public Save.V19.DailyQuestsData GetSaveData() => new() { Day = Write(Day), Week = Write(Week) };

    /// <summary>Restores the saved progress. Tasks that no longer exist in the tables are removed, but their points are kept.</summary>
    public void LoadFromSave(Save.V19.DailyQuestsData? saveData)
    {
        if (saveData?.Day is { } day) Day = Read(day, DailyGroupEnum.daily);
        if (saveData?.Week is { } week) Week = Read(week, DailyGroupEnum.weekly);
    }

    private static Save.V19.DailyQuestGroupData? Write(DailyQuestGroup? group) => group is null ? null : new()
    {
        Timer = group.Interval,
        Tasks = { group.Quests.Select(Write) },
        Score = group.Score,
        RewardedScore = group.RewardedScore,
        DungeonLevel = group.DungeonLevel,
    };

    private static Save.V19.DailyQuestTaskProgressData Write(Dailys.QuestInfo quest) =>
        new() { Type = (int)quest.Task.Type, Progress = quest.Progress, Meta = quest.Meta };

    private DailyQuestGroup Read(Save.V19.DailyQuestGroupData saved, DailyGroupEnum groupType)
    {
        // An update of the tables may have removed the saved level. The player then gets the chests of the next lower level.
        int dungeonLevel = stuff.DailyQuests.Rewards.Select(chest => chest.DungeonLevel).Where(level => level <= saved.DungeonLevel)
            .DefaultIfEmpty(saved.DungeonLevel).Max();
        Dailys.QuestInfo[] quests =
        [
            .. from entry in saved.Tasks.WhereKnown("task", entry => (TaskTypeEnum)entry.Type, HasTask)
               from task in GetTasks(groupType, dungeonLevel).Where(task => task.Type == (TaskTypeEnum)entry.Type).Take(1)
               select new Dailys.QuestInfo(task, entry.Progress, entry.Meta),
        ];
        var timer = new TimerInterval(clock, new TimeSpan(saved.Timer.Interval), new DateTime(saved.Timer.LastTime, DateTimeKind.Utc));

        // An update may have made a task easier, so that the player has now finished it without getting its points.
        int score = Math.Max(saved.Score, quests.Sum(quest => quest.Score));
        return new DailyQuestGroup(timer, quests, dungeonLevel) { Score = score, RewardedScore = saved.RewardedScore };

        bool HasTask(Save.V19.DailyQuestTaskProgressData entry) =>
            GetTasks(groupType, dungeonLevel).Any(task => task.Type == (TaskTypeEnum)entry.Type);
    }
}
