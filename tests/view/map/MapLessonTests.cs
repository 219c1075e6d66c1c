/*
 * Plays single map lessons from start to end and compares the lines they show with a numbered
 * series. A login prepares the map and marks the lesson as not learned, then Learn follows the
 * instructions and returns the lines.
 */
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Quests;
using Cinderlot.Client.View.Tests.Tutorial;
using QuestChip = Brassfold.Cinderlot.Lib.Model.QuestChip;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class MapLessonTests
{
    /// <summary>
    /// Moves the default player to the other track by switching two entries of the table. Replace
    /// changes nothing if a text is not found, so after a change of the table the world could
    /// silently stay on the usual track.
    /// </summary>
    private static readonly IStuff OtherTrack = TestWorld.QuietWith(("ABTesting.csv", table => table
        .Replace("ftue_4,default,1", "ftue_4,default,0").Replace("test_tutor_slow_early_offer,0", "test_tutor_slow_early_offer,1")));

    [Theory]
    [InlineData(false, TutorialEnum.tutorial_2_map_second, "tutorial_map_2_second_", 4)]
    [InlineData(false, TutorialEnum.tutorial_map_third, "tutorial_map_third_s", 2)]
    [InlineData(true, TutorialEnum.tutorial_map, "tutorial_map_s", 7)]
    [InlineData(true, TutorialEnum.tutorial_map_second, "tutorial_map_second_s", 3)]
    public void Each_lesson_is_finished_by_doing_what_it_says(bool onOtherTrack, TutorialEnum lesson, string line, int count)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains, world: onOtherTrack ? OtherTrack : null);
        game.LogIn(seed =>
        {
            MapInfo map = seed.Player.Map.MapInfo!;
            map.Monsters.Add(new("squad_litter", false, ThreatLevelEnum.Low, new(14, 7)));
            map.Quests.Add(new QuestChip("errand", "question", false, false, new(11, 25), 1));
            seed.Unlearn(lesson);
        });
        game.Get<IQuestManagerInternal>().UpdateLog(new QuestLog(1, "quest_1691_title", "quest_1691_log_start", MapVisit.Plains));

        // The order and the number of lines both count: a count of 2 expects the lines ending in 1
        // and 2, and nothing after them.
        Assert.Equal(Enumerable.Range(1, count).Select(number => $"{line}{number}"), game.Learn($"lesson-{lesson}"));
    }
}
