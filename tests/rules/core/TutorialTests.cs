using static Brassfold.Cinderlot.Model.TutorialEnum;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class TutorialTests
{
    [Fact]
    public async Task The_last_stage_of_a_tutorial_gives_its_rewards_and_completes_the_tutorial_group()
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
    public async Task Completing_a_tutorial_group_triggers_its_special_offer()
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
    public async Task A_completed_or_unknown_tutorial_stage_cannot_be_saved(int first, int second, string error)
    {
        Game game = await Game.StartAsync();
        await game.CallAsync(Calls.SaveStage, Stage(tutorial_hospital, first));

        await game.RejectedAsync(error, Calls.SaveStage, Stage(tutorial_hospital, second));

        Assert.Equal(first + 1, game.Player.Tutorial.TutorialInfos[tutorial_hospital].Stage);
    }

    [Fact]
    public async Task A_started_tutorial_continues_two_stages_after_the_last_saved_one_after_a_login()
    {
        Game game = await Game.StartAsync();
        await game.CallAsync(Calls.SaveStage, Stage(tutorial_hospital, 1));

        await game.LoginAgainAsync();

        Assert.Equal((3, 1), (Sent(game, tutorial_hospital)!.CurrentStage, Sent(game, tutorial_manor)!.CurrentStage));
    }

    [Theory]
    [InlineData("default", tutorial_bar_2, tutorial_bar)]
    [InlineData("test_tutor_slow_early_offer", tutorial_bar, tutorial_bar_2)]
    public void The_test_group_of_a_player_determines_which_tutorials_he_gets(string track, TutorialEnum his, TutorialEnum other)
    {
        var tutorial = new Tutorial(World.Stuff, OnTrack(track));

        Assert.Equal((true, false), (tutorial.TutorialInfos.ContainsKey(his), tutorial.TutorialInfos.ContainsKey(other)));
    }

    [Theory]
    [InlineData(99, true)]
    [InlineData(1, false)]
    public void A_tutorial_that_was_finished_in_another_test_group_is_not_repeated(int stage, bool done)
    {
        var tutorial = new Tutorial([new(tutorial_bar, stage), new(tutorial_bar_2, 1)], World.Stuff, OnTrack("default"));

        Assert.Equal(done, tutorial.GroupCompleted(TutorialGroupEnum.bar));
    }

    [Theory]
    [InlineData("tutorial_equipmentcraft_end")]
    [InlineData("tutorial_expedition_iqtest_success")]
    public async Task A_finished_tutorial_stage_of_another_test_group_stays_finished_after_a_login(string stageId)
    {
        Game game = await Game.StartAsync();
        TutorialStagesStuff paying = game.Stuff.Get<TutorialStagesStuff>().Single(row => row.Id == stageId);
        Assert.Null(Sent(game, paying.Type));
        await game.CallAsync(Calls.SaveStage, Stage(paying.Type, paying.Stage));

        // The first login reads the finished stage from the record. The second login shows whether the first one has saved it again.
        await game.LoginAgainAsync();
        await game.LoginAgainAsync();

        await game.RejectedAsync("already saved", Calls.SaveStage, Stage(paying.Type, paying.Stage));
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
