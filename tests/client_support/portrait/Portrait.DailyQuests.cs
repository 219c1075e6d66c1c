/*
 * Describes the daily and weekly task pages as lines of text, each page ending with its score.
 */
using Brassfold.Cinderlot.Model.DailyQuests;

namespace Brassfold.Cinderlot.Tests.Play;

public static partial class Portrait
{
    private static IEnumerable<string> DescribeDailyQuests(HeadlessGame game)
    {
        IDailyQuestsModel quests = game.Get<IDailyQuestsModel>();
        // Progress is capped at the difficulty of the last tier, so with a last tier of 10, a
        // count of 12 is written as 10 and a count of 7 stays 7.
        return Lines("day", quests.Day).Concat(Lines("week", quests.Week));

        // Without the task that counts the logins. Progress past the last tier is not pushed.
        static IEnumerable<string> Lines(string page, ITaskGroupModel group) => group.TaskList
            .Where(task => task.TaskTypeEnum != TaskTypeEnum.task_enter)
            .Select(task => $"task of the {page} {task.TaskTypeEnum}: {Math.Min(task.Progress.Value, task.TaskTiers[^1].Difficulty)}")
            .Append($"score of the {page}: {group.Score.Value}, {group.RewardedScore.Value} of it rewarded");
    }
}
