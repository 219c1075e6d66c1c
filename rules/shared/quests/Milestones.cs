namespace Brassfold.Cinderlot.Model.Shared;

public static class Milestones
{
    /// <summary>
    /// The quests whose current stage the client gets at every login, even after the quest has ended. Otherwise, the features that they
    /// unlock would be locked again.
    /// </summary>
    public static IReadOnlySet<int> QuestsSentAtLogin { get; } =
        Enum.GetValues<Milestone>().Where(Lasts).Select(milestone => StageOf(milestone).Quest).ToHashSet();

    public static (int Quest, int Stage) StageOf(Milestone milestone) => milestone switch
    {
        Milestone.SecondCombat => (995, 20),
        Milestone.ThirdCombat => (821, 350),
        Milestone.TownOpened => (1691, 190),
        Milestone.ThirdMap => (1484, 60),
        Milestone.DailyQuestsOpened => (655, 260),
        Milestone.ArenaOpened => (2822, 1000),
    };

    // Returns whether the client needs the milestone at later logins. The tutorial of the second battle runs only during its quest.
    private static bool Lasts(Milestone milestone) => milestone != Milestone.SecondCombat;
}
