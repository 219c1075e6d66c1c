using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Quests;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Currencies;
using Brassfold.Cinderlot.View.DailyQuests;
using Brassfold.Cinderlot.View.Quests.QuestLog;
using Cinderlot.Client.View.Tests.Map;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Quests;

public sealed class DailyTaskTests : IDisposable
{
    private static readonly QuestStages UnlockingStages = new(new() { AdditionalStageInfo = { [655] = 260 } });

    private readonly TestClient game = TownVisit.Enter();

    private DailyRewardChestView[] Chests => [.. game.Stage.Views<DailyRewardChestView>().Where(chest => chest.IsShown())];

    private DailyTaskView[] Tasks => [.. game.Stage.Views<DailyTaskView>().Where(task => task.IsShown())];

    public void Dispose() => game.Dispose();

    [Fact]
    public void If_several_daily_chests_become_ready_at_the_same_time_their_effects_are_shown_one_after_another()
    {
        OpenDailyTasks();
        List<int> bursts = [];
        game.OnServer.DailyQuests.RegisterEvent(TaskTypeEnum.task_fight, 8);
        game.OnServer.DailyQuests.RegisterEvent(TaskTypeEnum.task_fuel, 200);
        game.RunUntil(() =>
        {
            AddBursts();
            return bursts.Contains(1);
        });

        // No other chest must show an effect. This is enough time for the progress bar to reach the last chest by mistake.
        for (int frame = 0; frame < 120; frame++)
        {
            game.RunFrames();
            AddBursts();
        }

        Assert.Equal([0, 1], bursts.Distinct());
        Assert.Equal(bursts.Order(), bursts);
        game.Stage.Picture("daily-ready");

        int before = game.OnServer.DailyQuests.Day!.RewardedScore;
        game.Connection.Responses.Hold();
        TapChest(0);
        TapChest(0);
        game.Connection.Responses.Release();
        game.RunUntil<RewardState>();
        game.Settle();
        Assert.Equal((0, 40), (before, game.OnServer.DailyQuests.Day!.RewardedScore));

        game.Stage.Tap("general_take");
        game.Settle();
        Assert.IsType<QuestLogState>(game.Window);

        void AddBursts() => bursts.AddRange(
            from chest in Chests.Index() where chest.Item.GetInChildren<ParticleSystem>()!.IsPlaying select chest.Index);
    }

    [Fact]
    public void Coins_from_a_daily_chest_fly_to_a_counter_that_no_window_covers()
    {
        OpenDailyTasks();
        game.OnServer.DailyQuests.RegisterEvent(TaskTypeEnum.task_fight, 8);
        game.Settle();
        TapChest(0);
        game.RunUntil<RewardState>();
        game.Settle();

        game.Stage.Tap("general_take");
        game.Stage.RunFor(1);
        game.Stage.Picture("daily-coins");

        PhantomCurrencyRecieverView counter =
            game.Stage.Views<PhantomCurrencyRecieverView>().Single(each => each.RecievingType == CurrencyEnum.Soft);
        Assert.Equal(1, counter.GetInChildren<CanvasGroup>()!.Alpha);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_click_shows_the_contents_of_a_chest_also_if_it_is_in_another_one_and_a_second_click_hides_them(string language)
    {
        game.Get<ISettingsModel>().SetLanguage(language);
        OpenDailyTasks();
        RewardPopupView contents = game.Stage.Views<RewardPopupView>().Single();

        TapChest(4);
        game.Stage.Picture($"daily-chest-{language}");
        Assert.Equal(1, contents.Get<CanvasGroup>()!.Alpha);

        game.Stage.Tap("chest_materials_name");
        game.Stage.Picture($"daily-chest-in-chest-{language}");
        Assert.IsType<DropInfoState>(game.Window);
        game.Stage.Tap("close");
        Assert.Equal(1, contents.Get<CanvasGroup>()!.Alpha);

        TapChest(4);
        Assert.Equal(0, contents.Get<CanvasGroup>()!.Alpha);
        game.Stage.Tap("daily_quest_week");
        game.Stage.Picture($"daily-week-{language}");
    }

    [Fact]
    public void A_click_on_the_contents_of_a_chest_hides_them_and_does_not_press_the_button_that_they_cover()
    {
        OpenDailyTasks();
        RewardPopupView contents = game.Stage.Views<RewardPopupView>().Single();
        TapChest(3);

        game.Stage.Tap("resourceenum_electronicparts");

        Assert.Equal(0, contents.Get<CanvasGroup>()!.Alpha);
        Assert.IsType<QuestLogState>(game.Window);
    }

    [Fact]
    public void Daily_tasks_are_locked_until_the_story_unlocks_them()
    {
        game.TapImage("notebook");
        game.Stage.Tap("daily_quest_activity");
        Assert.Empty(Tasks);

        game.Get<IDowntownModelInternal>().SetBuildingLocked(BuildingType.Missions, true);
        UnlockDailyTasks();
        game.Stage.RunFor(0.2);
        string go = game.Get<ILocalization>().GetText("daily_quest_go");
        Assert.Contains(Tasks, task => task.Words().Contains(go));
        Assert.DoesNotContain(go, Task("task_afk").Words());
        game.Stage.Click(Task("task_afk"));
        game.RunUntil(() => game.Stage.Texts().Contains(game.Get<ILocalization>().GetText("downtown_building_locked_missions")));
        game.Stage.Picture("daily-locked");

        game.Get<IDowntownModelInternal>().SetBuildingLocked(BuildingType.Missions, false);
        game.Stage.RunFor(0.1);
        game.Stage.Click(Task("task_afk").GetInChildren<Button>()!);
        game.Settle();
        Assert.IsType<MissionsState>(game.Place);

        DailyTaskView Task(string key) => Tasks.Single(task => task.Words().Contains(game.Get<ILocalization>().GetText(key)));
    }

    [Fact]
    public void New_quests_are_marked_as_read_when_the_player_switches_to_the_daily_tasks()
    {
        game.Get<IQuestManagerInternal>().UpdateLog(new QuestLog(4100, "quest_4100_title", "quest_4100_log_start", "location_craterlake"));
        OpenDailyTasks();
        game.Stage.Tap("questlog_title");
        Assert.True(IsNew());

        game.Stage.Tap("daily_quest_activity");
        game.Stage.Tap("questlog_title");
        Assert.False(IsNew());

        bool IsNew() => game.Stage.Views<QuestLogItemView>().Single(card => card.IsShown()).Words()
            .Contains(game.Get<ILocalization>().GetText("general_new"));
    }

    [Fact]
    public void On_the_map_the_player_can_read_the_daily_tasks_but_not_open_the_buildings_for_them()
    {
        using TestClient trip = MapVisit.To(MapVisit.Plains);
        trip.Get<ITutorialModelInternal>().UpdateQuests(UnlockingStages, fromInit: false);
        trip.TapImage("notebook");
        trip.Stage.Picture("daily-map");

        string[] words = trip.Stage.Views<DailyTaskView>().First(task => task.IsShown()).Words();
        Assert.DoesNotContain(trip.Get<ILocalization>().GetText("daily_quest_go"), words);

        trip.TapImage("sign_close");
        Assert.IsType<StayOnMapState>(trip.Window);
    }

    private void OpenDailyTasks()
    {
        UnlockDailyTasks();
        game.TapImage("notebook");
    }

    private void TapChest(int index)
    {
        game.Stage.Click(Chests[index].GetInChildren<Button>()!);
        game.Stage.RunFor(0.1);
    }

    private void UnlockDailyTasks() => game.Get<ITutorialModelInternal>().UpdateQuests(UnlockingStages, fromInit: false);
}
