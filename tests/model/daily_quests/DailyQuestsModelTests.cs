/*
 * Checks the progress bar of the daily quests and the request for new quests when their time is
 * up. The constructor prepares a client double with a session and a loaded player; the tests fill
 * the model through InitQuests, advance the fake clock and call Tick. The model acts on the clock
 * when it is ticked, so advancing alone changes nothing.
 */
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.DailyQuests;
using Microsoft.Extensions.Time.Testing;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.DailyQuests;

public class DailyQuestsModelTests
{
    private readonly FakeTimeProvider clock = new();
    private readonly IClient client = Substitute.For<IClient>();
    private readonly DailyQuestsModel quests;

    public DailyQuestsModelTests()
    {
        client.IsSessionExist.Returns(true);
        client.Session.IsPlayerLoaded.Returns(true);
        quests = new DailyQuestsModel(client, clock);
    }

    /// <summary>
    /// The chests need 10 and 30 points. A score of 15 is one chest plus 5 of the 20 points to the
    /// next, 1.25, and 99 stops at 2. The rewarded value counts whole chests, so 29 gives 1.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 0.5f, 0)]
    [InlineData(10, 0, 1, 0)]
    [InlineData(15, 10, 1.25f, 1)]
    [InlineData(99, 29, 2, 1)]
    public void The_value_of_the_progress_bar_is_the_number_of_reached_chests_plus_the_progress_to_the_next_one(
        int score, int rewardedScore, float value, float rewarded)
    {
        // The second group may be null.
        quests.InitQuests(Group(rewardedScore), null);

        quests.UpdateProgress(DailyGroupEnum.daily, TaskTypeEnum.task_fight, progress: 3, reward: score);

        Assert.Equal(new GroupProgress(value, rewarded), quests.Day.Progress.Value);
        Assert.Equal(3, quests.Day.TaskList.Single().Progress.Value);
    }

    [Fact]
    public void When_the_time_for_the_daily_quests_is_up_new_ones_are_requested_only_once()
    {
        int removed = 0;
        quests.NewNotificationEntities.BindToRemoveItem(_ => removed++);
        quests.InitQuests(Group(), Group());

        // The timer runs for 60 seconds, but the request comes when more than 61 have passed: not
        // yet at exactly 61, but one millisecond later.
        clock.Advance(TimeSpan.FromSeconds(61));
        quests.Tick();
        client.Session.DidNotReceive().GetDailyQuestsInitData();

        clock.Advance(TimeSpan.FromMilliseconds(1));
        quests.Tick();
        quests.Tick();
        // Once new quests have been requested, the old rewards can no longer be claimed, so no
        // call may reach the session.
        quests.ConsumeRewards(DailyGroupEnum.daily);
        client.Session.Received(1).GetDailyQuestsInitData();
        client.Session.DidNotReceiveWithAnyArgs().GetDailyQuestsRewards(default);

        // The new data replaces the old quests, whose notifications must be taken out of the
        // collection; otherwise they would pile up each day.
        quests.InitQuests(Group(), Group());
        Assert.Equal(4, removed);
    }

    [Fact]
    public void No_daily_quests_are_requested_between_a_login_and_the_loading_of_the_player()
    {
        quests.InitQuests(Group(), Group());
        client.Session.IsPlayerLoaded.Returns(false);

        // This is past the limit of 61 seconds, so the missing player is what holds the request
        // back.
        clock.Advance(TimeSpan.FromSeconds(62));
        quests.Tick();

        client.Session.DidNotReceive().GetDailyQuestsInitData();
    }

    private static RewardInfo Chest(int threshold) => new($"chest{threshold}", "", threshold, new RewardDrop([], [], []));

    /// <summary>
    /// The timer uses the same clock as the model and starts from its current time, so a group has
    /// to be created before the clock is advanced.
    /// </summary>
    private TaskGroupInfo Group(int rewardedScore = 0) => new(
        Score: 0, rewardedScore, new TimerModel(clock, TimeSpan.FromMinutes(1)), [new(TaskTypeEnum.task_fight, 0, [], "")],
        [Chest(10), Chest(30)]);
}
