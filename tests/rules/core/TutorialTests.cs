using static Brassfold.Cinderlot.Model.TutorialEnum;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class TutorialTests
{
    [Fact]
    public async Task The_last_stage_pays_silently_first_and_its_group_is_done_at_the_next_login()
    {
        Game game = await Game.StartAsync(World.With(("TutorialRewards.csv", "tutorial_hospital_s4,Currency,Exp,3,true")));

        await game.CallAsync(Calls.SaveStage, Stage(tutorial_hospital, 4));

        Assert.Equal([nameof(Pushes.SilentTutorialReward), nameof(Pushes.TutorialReward)], game.PushNames);
        Assert.Equal(game.Balance(CurrencyEnum.Hard), game.Pushed(Pushes.TutorialReward).RewardCurrencies[1]);
        await game.LoginAgainAsync();
        Assert.Equal([(int)TutorialGroupEnum.hospital], game.Snapshot.TutorialsResponse.Completedgroups);
        Assert.Null(Sent(game, tutorial_hospital));
    }

    [Fact]
    public async Task Finishing_a_group_opens_the_offer_that_waits_for_it()
    {
        Game game = await Game.StartAsync();
        int last = game.Player.Tutorial.TutorialInfos[tutorial_manor].EndStage;

        await game.CallAsync(Calls.SaveStage, Stage(tutorial_manor, last));

        Assert.Contains(nameof(Pushes.AddSpecialOffer), game.PushNames);
    }

    [Theory]
    [InlineData(1, 1, "Stage 2 already saved, tutorial type - tutorial_hospital")]
    [InlineData(3, 4, "Tutorial type - tutorial_hospital already completed. Cant override saved stage")]
    [InlineData(1, 99, "has no stage 99")]
    public async Task A_refused_report_changes_nothing(int first, int second, string refusal)
    {
        Game game = await Game.StartAsync();
        await game.CallAsync(Calls.SaveStage, Stage(tutorial_hospital, first));

        await game.RefusedAsync(refusal, Calls.SaveStage, Stage(tutorial_hospital, second));

        Assert.Equal(first + 1, game.Player.Tutorial.TutorialInfos[tutorial_hospital].Stage);
    }

    [Fact]
    public async Task A_begun_tutorial_is_sent_with_the_stage_to_resume_at()
    {
        Game game = await Game.StartAsync();
        await game.CallAsync(Calls.SaveStage, Stage(tutorial_hospital, 1));

        await game.LoginAgainAsync();

        Assert.Equal((3, 1), (Sent(game, tutorial_hospital)!.CurrentStage, Sent(game, tutorial_manor)!.CurrentStage));
    }

    [Theory]
    [InlineData("default", tutorial_bar_2, tutorial_bar)]
    [InlineData("test_tutor_slow_early_offer", tutorial_bar, tutorial_bar_2)]
    public void A_group_is_filled_by_the_players_track_or_else_by_the_default_list(string track, TutorialEnum his, TutorialEnum other)
    {
        var tutorial = new Tutorial(World.Stuff, OnTrack(track));

        Assert.Equal((true, false), (tutorial.TutorialInfos.ContainsKey(his), tutorial.TutorialInfos.ContainsKey(other)));
    }

    [Theory]
    [InlineData(99, true)]
    [InlineData(1, false)]
    public void What_was_finished_on_another_track_is_not_taught_again(int stage, bool done)
    {
        var tutorial = new Tutorial([new(tutorial_bar, stage), new(tutorial_bar_2, 1)], World.Stuff, OnTrack("default"));

        Assert.Equal(done, tutorial.GroupCompleted(TutorialGroupEnum.bar));
    }

    [Theory]
    [InlineData("tutorial_equipmentcraft_end")]
    [InlineData("tutorial_expedition_iqtest_success")]
    public async Task A_stage_of_another_track_pays_only_once_however_often_the_player_logs_in(string stageId)
    {
        Game game = await Game.StartAsync();
        TutorialStagesStuff paying = game.Stuff.Get<TutorialStagesStuff>().Single(row => row.Id == stageId);
        Assert.Null(Sent(game, paying.Type));
        await game.CallAsync(Calls.SaveStage, Stage(paying.Type, paying.Stage));

        // Twice, because the second session has only read the stage and must still write it back.
        await game.LoginAgainAsync();
        await game.LoginAgainAsync();

        await game.RefusedAsync("already saved", Calls.SaveStage, Stage(paying.Type, paying.Stage));
        Assert.Null(Sent(game, paying.Type));
    }

    private static Msg.TutorialSaveRequest Stage(TutorialEnum tutorial, int stage) => new(stage, (int)tutorial);

    private static Msg.TutorialResponse? Sent(Game game, TutorialEnum tutorial) =>
        game.Snapshot.TutorialsResponse.Tutorials.SingleOrDefault(sent => sent.Type == (int)tutorial);

    private static ABTesting OnTrack(string track)
    {
        ABTesting tests = ABTestingFactory.Create([new("ftue_4", track)], World.Stuff, new Random(1));
        tests.Init(newUser: false);
        return tests;
    }
}
