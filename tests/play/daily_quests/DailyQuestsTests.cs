using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.DailyQuests;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Mainscreen;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class DailyQuestsTests
{
    private static QuestStages PageOpened => new(new() { AdditionalStageInfo = { [655] = 260 } });

    [Fact]
    public void A_badge_marks_a_chest_that_is_ready_until_the_player_opens_its_page()
    {
        using TestClient game = TestClient.Play(seed => seed.Veteran());
        game.Get<ITutorialModelInternal>().UpdateQuests(PageOpened, fromInit: true);
        IReadOnlyModelItem<bool> flag = game.Get<ICombinedActivityDailyRewardsViewModel>().IsShowNewRewards;
        var (week, page) = (game.Get<IDailyRewardsWeekViewModel>(), game.Get<IDailyQuestsWindowViewModel>());
        IDailyChestViewModel chest = week.Chests[0];
        List<IDailyChestViewModel> shown = [];
        page.OnShowReward += shown.Add;
        Assert.False(flag.Value);

        chest.OnClick(default);
        game.Get<IDailyQuestsModelInternal>().OnRewardsReceived(DailyGroupEnum.weekly, chest.Score, rewardedScore: 0);
        Assert.Equal([chest], shown);
        Assert.Equal([DailyChestStateEnum.Ready, DailyChestStateEnum.Closed], week.Chests.Take(2).Select(each => each.State));

        game.Get<IMainscreenFooterViewModel>().OpenQuestlog();
        game.Get<ICombinedActivitiesWindowViewModel>().ChangeTab(CombinedActivitiesEnum.Daily);
        Assert.True(flag.Value);

        page.OnTabClick(DailyGroupEnum.weekly);
        Assert.False(flag.Value);

        game.Get<IDailyQuestsModelInternal>().OnRewardsReceived(DailyGroupEnum.weekly, chest.Score, chest.Score);
        Assert.Equal(DailyChestStateEnum.Opened, chest.State);

        // The chests of the next week have the same names, but the player can open them again.
        page.OnTabClick(DailyGroupEnum.daily);
        IRewardInfoModel first = game.Get<IDailyQuestsModel>().Week.RewardsList[0];
        var timer = new TimerModel(game.Host.Clock, TimeSpan.FromDays(7));
        game.Get<IDailyQuestsModelInternal>().InitQuests(
            day: null, new(Score: first.Threshold, RewardedScore: 0, timer, [], [new(first.Key, "", first.Threshold, new([], [], []))]));
        Assert.True(flag.Value);
    }

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(1, 3, true)] // a completed tier is replaced by the next one
    [InlineData(3, 3, false)]
    [InlineData(7, 3, false)]
    [InlineData(0, 1, false, (TaskTypeEnum)99)] // a type that this version of the game does not know
    public void The_player_can_go_from_a_daily_task_to_its_building_until_all_tiers_of_the_task_are_completed(
        int progress, int target, bool leadsOn, TaskTypeEnum kind = TaskTypeEnum.task_lvlup)
    {
        using TestClient game = TestClient.Play(seed => seed.Veteran());
        IDailyTaskListDayViewModel day = game.Get<IDailyTaskListDayViewModel>();
        var timer = new TimerModel(game.Host.Clock, TimeSpan.FromHours(1));
        timer.Restart();
        var quests = game.Get<IDailyQuestsModelInternal>();
        quests.InitQuests(new(0, 0, timer, [new(kind, 0, [new(1, 10), new(3, 5)], "")], []), week: null);

        quests.UpdateProgress(DailyGroupEnum.daily, kind, progress, reward: 0);

        IDailyTaskViewModel task = Assert.Single(day.TaskList);
        Assert.Equal((target, leadsOn), (task.ProgressMax.Value, task.IsButtonActive.Value));
        if (!leadsOn) return;

        game.Get<IMainscreenFooterViewModel>().OpenQuestlog();
        task.OnButtonClick();
        Assert.IsType<BarState>(game.Place);
    }

    [Fact]
    public void The_icon_for_a_hunting_task_appears_on_a_location_only_after_the_story_has_unlocked_daily_tasks()
    {
        using TestClient game = TestClient.Play(seed => seed.Veteran());
        game.Get<ILocationsModelInternal>().UpdateLocations([new("location_greatplains", 10, 2, ["grinners"], isNew: false)]);
        ILocationInfoViewModel place = game.Get<ILocationsViewModel>().AvailableLocations.Single();
        var timer = new TimerModel(game.Host.Clock, TimeSpan.FromHours(1));
        timer.Restart();
        game.Get<IDailyQuestsModelInternal>().InitQuests(
            new(0, 0, timer, [new(TaskTypeEnum.task_hunt, 0, [new(1, 10)], "grinners")], []), week: null);
        Assert.False(place.IsShowDailiesIcon.Value);

        game.Get<ITutorialModelInternal>().UpdateQuests(PageOpened, fromInit: true);
        Assert.True(place.IsShowDailiesIcon.Value);
    }
}
