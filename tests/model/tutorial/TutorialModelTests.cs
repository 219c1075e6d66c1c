using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Microsoft.Extensions.Time.Testing;
using NSubstitute;
using static Brassfold.Cinderlot.Model.TutorialEnum;

namespace Cinderlot.Client.Model.Tests.Tutorial;

public sealed class TutorialModelTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly IClient client = Substitute.For<IClient>();
    private readonly TutorialModel tutorials;

    public TutorialModelTests()
    {
        tutorials = new TutorialModel(client);
        tutorials.SetInfos([Info(tutorial_bar), Info(tutorial_bar_2)], []);
    }

    [Theory]
    [InlineData("stop start", "tutorial_bar 7")]
    [InlineData("start stop", null)]
    [InlineData("start stop start", "tutorial_bar 7")]
    public void If_a_tutorial_is_started_and_stopped_in_the_same_frame_the_last_call_decides_whether_it_is_shown(
        string requests, string? message)
    {
        foreach (string request in requests.Split(' '))
        {
            if (request == "start") tutorials.Start(tutorial_bar);
            else tutorials.Stop(tutorial_bar);
        }

        tutorials.Tick();

        Assert.Equal(message, tutorials.MessageKey.Value);
    }

    [Fact]
    public void A_listener_that_throws_or_starts_another_tutorial_does_not_block_the_next_tutorial()
    {
        List<TutorialEnum> started = [];
        tutorials.OnStageStarted += (tutorial, _) =>
        {
            started.Add(tutorial);
            tutorials.Start(tutorial_bar);
            tutorials.Start(tutorial_bar_2);
            throw new TimeoutException();
        };

        tutorials.Start(tutorial_bar);
        tutorials.Tick();
        tutorials.Tick();

        Assert.Equal([tutorial_bar, tutorial_bar_2], started);
    }

    [Fact]
    public void A_tutorial_does_not_start_before_the_login_or_after_the_server_has_removed_the_tutorial()
    {
        List<string> log = [];
        stage.Logger.Received += (line, _, _) => log.Add(line);
        var early = new TutorialModel(client);

        early.Start(tutorial_bar);
        early.Stop(tutorial_bar);
        early.SetInfos([Info(tutorial_bar), Info(tutorial_bar_2)], []);
        early.Start(tutorial_bar);
        early.Start(tutorial_bar_2);
        early.SetInfos([Info(tutorial_bar_2)], []);
        early.Tick();

        Assert.Equal("tutorial_bar_2 7", early.MessageKey.Value);
        Assert.Empty(log);
    }

    [Fact]
    public void Analytics_report_how_long_a_tutorial_stage_was_shown_before_it_was_completed()
    {
        var clock = new FakeTimeProvider();
        List<string> reported = CollectReports(clock);

        foreach (double seconds in (double[])[60, 2.5])
        {
            tutorials.Start(tutorial_bar);
            tutorials.Tick();
            clock.Advance(TimeSpan.FromSeconds(seconds));
        }

        foreach (double seconds in (double[])[0.9, 3.5, 0])
        {
            tutorials.SetNextStage(tutorial_bar, 1);
            clock.Advance(TimeSpan.FromSeconds(seconds));
        }

        Assert.Equal(["stage7 2", "stage8 0", "stage9 4"], reported);
    }

    [Fact]
    public void Analytics_also_report_the_tutorial_stages_of_the_next_player()
    {
        List<string> reported = CollectReports(new FakeTimeProvider());
        for (int player = 0; player < 2; player++)
        {
            tutorials.Clear();
            tutorials.SetInfos([Info(tutorial_bar)], []);
            tutorials.Start(tutorial_bar);
            tutorials.Tick();
            tutorials.SetNextStage(tutorial_bar, 3);
        }

        Assert.Equal(["stage7 0", "stage7 0"], reported);
    }

    [Fact]
    public void If_a_view_skips_a_tutorial_stage_analytics_still_report_all_stages_in_order()
    {
        var clock = new FakeTimeProvider();
        List<string> reported = CollectReports(clock);
        tutorials.OnStageChanged += (tutorial, shown) =>
        {
            if (shown?.Stage == 8) tutorials.SetNextStage(tutorial, 1);
        };

        tutorials.Start(tutorial_bar);
        tutorials.Tick();
        clock.Advance(TimeSpan.FromSeconds(5));
        tutorials.SetNextStage(tutorial_bar, 1);
        clock.Advance(TimeSpan.FromSeconds(3));
        tutorials.SetNextStage(tutorial_bar, 1);

        Assert.Equal(["stage7 5", "stage8 0", "stage9 3"], reported);
    }

    [Fact]
    public void A_group_of_tutorials_ends_when_its_last_tutorial_is_completed()
    {
        tutorials.SetNextStage(tutorial_bar, 1);
        Assert.Equal(8, tutorials.GetStageActiveIndex(tutorial_bar));
        client.Session.DidNotReceiveWithAnyArgs().SaveStage(0, default);

        tutorials.SetNextStage(tutorial_bar, 2);
        client.Session.Received(1).SaveStage(8, tutorial_bar);
        Assert.Null(tutorials.MessageKey.Value);
        Assert.False(tutorials.IsTutorialEnded(TutorialGroupEnum.bar));

        tutorials.SetNextStage(tutorial_bar_2, 3);
        Assert.True(tutorials.IsTutorialEnded(TutorialGroupEnum.bar));
    }

    [Fact]
    public void A_jump_to_another_tutorial_stage_is_saved_and_a_jump_to_an_invalid_stage_is_rejected()
    {
        tutorials.SetStage(tutorial_bar, 1);
        Assert.Throws<ArgumentOutOfRangeException>(() => tutorials.SetStage(tutorial_bar, 3));

        client.Session.Received(1).SaveStage(8, tutorial_bar);
        Assert.Equal(8, tutorials.GetStageActiveIndex(tutorial_bar));
    }

    [Fact]
    public void Features_that_the_story_has_unlocked_stay_unlocked_until_another_player_logs_in()
    {
        int tabsOpened = 0;
        tutorials.OpenDailyQuestsTab += () => tabsOpened++;

        tutorials.UpdateQuests(new QuestStages(
            new() { Quests = { new Msg.Quest { ID = 821, Current = 10 } }, AdditionalStageInfo = { [821] = 350, [655] = 260 } }), true);
        tutorials.UpdateQuests(new QuestStages(new() { AdditionalStageInfo = { [995] = 19 } }), fromInit: false);
        Assert.Equal((true, true, false, 0),
            (tutorials.IsAutoBattleEnabled, tutorials.IsCanShowDailyQuestsButton.Value, tutorials.IsNeedCombat2, tabsOpened));

        tutorials.Clear();
        Assert.False(tutorials.IsAutoBattleEnabled || tutorials.IsCanShowDailyQuestsButton.Value);
    }

    public void Dispose() => stage.Dispose();

    private List<string> CollectReports(TimeProvider clock)
    {
        var analytics = Substitute.For<IOxmireAnalytics>();
        List<string> reported = [];
        analytics.WhenForAnyArgs(adapter => adapter.LogEvent("", [])).Do(call =>
            reported.Add(string.Join(' ', call.ArgAt<IReadOnlyList<Param>>(1).Select(each => each.Value))));
        OxmireAnalytics.Init([analytics]);
        analytics.OnInitializationComplete += Raise.Event<Action>();
        _ = new TutorialAnalyticsModel(tutorials, clock);
        return reported;
    }

    private static TutorialInfo Info(TutorialEnum tutorial) => new(
        tutorial,
        TutorialGroupEnum.bar,
        Enumerable.Range(7, 3).Select(number => new TutorialStage(number, $"stage{number}", $"{tutorial} {number}", "", number == 8)),
        currentStage: 7);
}
