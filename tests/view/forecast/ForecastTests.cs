/*
 * Drives the battle analyzer, which predicts the health that each hero will lose against an enemy
 * squad, from charging it to accepting its result. Most tests share one logged-in game and call
 * Meet to put a squad beside the car and open the analyzer. Time must be advanced before Meet
 * where an empty analyzer is needed, and charge must be added by a login before Meet where a
 * forecast is wanted. One test replaces the view model with a substitute to check the window
 * alone.
 */
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.View.BattleAnalyzer;
using Brassfold.Cinderlot.View.HeroCard;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.BattleAnalyzer;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Cinderlot.Client.View.Tests.Tutorial;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Forecast;

public sealed class ForecastTests : IDisposable
{
    private const string Chip = "questitem_worry_cell";
    private const string WeakSquad = "squad_ridgebacks_all";

    /// <summary>
    /// The test framework creates a new instance of the class for each test, so every test starts
    /// with a fresh player who owns exactly one chip. Dispose closes the game afterwards.
    /// </summary>
    private readonly TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(level: 3).Give(Chip, 1));

    private Stage Stage => game.Stage;

    /// <summary>
    /// Looked up anew on each use, because the cards and their words change while the analyzer
    /// works.
    /// </summary>
    private BattleAnalyzerCardView[] Cards => [.. Stage.Views<BattleAnalyzerCardView>()];

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_result_of_a_battle_matches_the_forecast_of_the_battle_analyzer(string language)
    {
        game.Get<ISettingsModel>().SetLanguage(language);

        // Waits until the analyzer counts as empty. The server still accepts forecasts for one minute after a charge has ended, and also in
        // the first minute of a new player.
        game.Advance(TimeSpan.FromMinutes(2));
        Meet(WeakSquad);
        Stage.RunFor(2);
        // Before the first attempt, no card shows only a question mark. This makes the next check
        // meaningful, where the attempt without charge turns all cards into question marks.
        Assert.Equal(0, Cards.Count(card => card.Words() is ["?"]));

        Stage.Tap("battle_analyzer_button_analyze");
        Assert.All(Cards, card => Assert.Equal(["?"], card.Words()));
        Stage.Picture($"forecast-tired-{language}");

        // The second tap, still without charge, leads to the ways to charge the analyzer.
        Stage.Tap("battle_analyzer_button_analyze");
        Stage.Picture($"forecast-chips-{language}");
        (string, string)[] options = [("general_use", "battle_analyzer_use_popup_accept"), ("general_buy", "general_buy")];
        // Charges twice, first with the chip and then by buying. In each pair, the first button
        // chooses the way to pay and the second confirms it, and the server must have answered
        // before the next round starts.
        foreach ((string pay, string accept) in options)
        {
            Stage.Tap(pay);
            Stage.RunFor(0.5);
            Stage.Tap(accept);
            game.Settle();
            Stage.RunFor(0.5);
        }

        Stage.Tap("close");
        // The warning must vanish as soon as the analyzer is charged, before another forecast is
        // requested.
        Assert.DoesNotContain(game.Get<ILocalization>().GetText("battle_analyzer_low_battery"), Stage.Texts());
        Stage.Tap("battle_analyzer_button_analyze");
        game.Settle();
        Stage.RunFor(2);
        Stage.Picture($"forecast-{language}");
        // A card with a loss has two words, and the first is the number. Cards with any other
        // count of words predict no loss and are left out.
        int[] losses = [.. Cards.Select(card => card.Words()).Where(words => words.Length == 2).Select(words => int.Parse(words[0]))];
        // Must be read before the forecast is accepted, since accepting it changes the health of
        // the heroes.
        Dictionary<ulong, int> before = Health();
        Assert.NotEmpty(losses);

        Stage.Tap("battle_analyzer_button_acceptresult");
        game.Settle();
        // The losses are negative on both sides: a hero who falls from 80 to 65 gives -15. Unhurt
        // heroes are dropped as on the cards, and both lists are sorted because cards and heroes
        // need not come in the same order.
        Assert.Equal(
            losses.Order(), Health().Select(hero => hero.Value - before[hero.Key]).Where(loss => loss != 0).Order());
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_names_of_all_enemies_fit_on_their_cards_in_the_analyzer_and_below_their_figures_in_the_battle(string language)
    {
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Advance(TimeSpan.FromMinutes(2));
        Meet(WeakSquad);
        // Taken while the analyzer is open, because the battle started on the next line replaces
        // it. The label is kept only to measure texts with it.
        TextLabel onCard = Cards[0].GetInChildren<SimpleNameView>()!.Get<TextLabel>()!;
        new TestBattle(game).Attack(WeakSquad);
        FightMonsterView opponent = Stage.Views<FightMonsterView>().First(view => view.IsShown());
        // One name view of one opponent is enough: it is initialised again for each monster below.
        NameView name = opponent.GetInChildren<NameView>()!;

        // Goes through the whole table of monsters and not just this squad, so that a new monster
        // with a long name is noticed without placing it in a battle.
        foreach (MonsterParamTable row in TestWorld.WithoutStory.Get<MonsterParamTable>())
        {
            var monster = Substitute.For<IMonsterViewModel>();
            monster.Name.Returns($"{row.Key}_name");
            // The battle view translates the key by itself, whereas the card's label receives the
            // finished text.
            name.Initialize(monster);
            onCard.Text = game.Get<ILocalization>().GetText(monster.Name);

            // The translated name is the message of the assertion, so a failure says which name is
            // too long.
            Assert.False(onCard.IsCut || name.Get<TextLabel>()!.IsCut, onCard.Text);
        }
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void If_the_battle_analyzer_is_charged_for_several_days_the_remaining_time_is_shown_in_days(string language)
    {
        game.Get<ISettingsModel>().SetLanguage(language);
        // 12 * 24 * 60 are 17,280 minutes, that is twelve days.
        game.LogIn(seed => seed.Player.BattleAnalyzer.AddActivityTime(12 * 24 * 60));
        Meet(WeakSquad);

        game.Get<IBattleAnalyzerViewModel>().ToBuyAnalyzerButtonClick();
        Stage.RunFor(0.5);
        Stage.Picture($"forecast-days-{language}");

        // Some moments have passed since the login, so slightly less than twelve days remain, and
        // the text shows 11 days and 23 hours.
        string charge = Helper.GetTimeText(Helper.GetTimeSymbols(game.Get<ILocalization>()), new(days: 11, hours: 23, 0, 0));
        Assert.Contains(charge, Stage.Views<BuyBattleAnalyzerView>().Single().Words());
    }

    [Fact]
    public void The_button_to_charge_the_battle_analyzer_glows_if_it_is_empty_and_the_player_has_chips_for_it()
    {
        // Lets the free period of a new player end, because the glow depends on an empty analyzer.
        game.Advance(TimeSpan.FromMinutes(2));
        Meet(WeakSquad);
        Stage.RunFor(2);
        Assert.True(Glows());

        game.Get<IBattleAnalyzerViewModel>().ToBuyAnalyzerButtonClick();
        // Uses the only chip, confirms and closes the window. Each button is tapped after a pause
        // because it belongs to a window that the previous step has opened.
        foreach (string button in (string[])["general_use", "battle_analyzer_use_popup_accept", "close"])
        {
            Stage.RunFor(0.5);
            Stage.Tap(button);
            game.Settle();
        }

        Stage.RunFrames();
        Assert.False(Glows());

        // The glow has no text, so it is recognised by the name of its sprite. It must also be
        // visible, because a hidden image stays among the views.
        bool Glows() => Stage.Views<Image>().Any(image => image.Sprite?.Name == "forecast/plus_glow" && image.IsShown());
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void If_the_forecast_predicts_the_loss_of_all_heroes_the_player_is_warned(string language)
    {
        game.Get<ISettingsModel>().SetLanguage(language);
        // With an hour of charge, the forecast runs at once and no payment window gets in the way.
        game.LogIn(seed => seed.Player.BattleAnalyzer.AddActivityTime(60));

        Meet("squad_doorstep");
        Stage.RunFor(3);
        Stage.Picture($"forecast-hopeless-{language}");

        Assert.Contains(game.Get<ILocalization>().GetText("battle_analyzer_no_way_out"), Stage.Texts());
        // The emphasised button is absent here, so the window does not invite the player to accept
        // a battle that kills everyone.
        Assert.DoesNotContain(
            Stage.Views<BattleAnalyzerView>().Single().GetAllInChildren<Image>(),
            image => image.IsShown() && image.Sprite?.Name == "kit/button_primary_normal");
    }

    [Fact]
    public void A_forecast_can_be_accepted_only_after_its_animation_has_ended()
    {
        // The substitute reports success from the start, so that the 1.5 seconds of the animation
        // are the only thing that can hold the button back.
        var forecast = Substitute.For<IBattleAnalyzerViewModel>();
        forecast.IsActive.Returns(new ModelItem<bool>(true));
        forecast.Condition.Returns(new ModelItem<BattleAnalyzerStatus>(BattleAnalyzerStatus.Success));
        forecast.FakeAnalyzeTime.Returns(1.5f);
        // The window also asks for the tutorial, which therefore gets bound with substitutes for
        // its own models.
        var tutorial = new BattleAnalyzerTutorialViewModel(
            Substitute.For<ITutorialModel>(), Substitute.For<IReadOnlyNestedStateMachine>(), Substitute.For<IBattleAnalyzerModel>());
        using var test = new TestWindow("Forecast", bind =>
        {
            bind.BindInstance(forecast);
            bind.BindInstance(tutorial);
        });

        // Tapped too early on purpose: the view must swallow the click and still show question
        // marks.
        test.Stage.Tap("battle_analyzer_button_acceptresult");
        forecast.DidNotReceive().AcceptButtonClick();
        Assert.Contains("?", test.Stage.Texts());

        test.Stage.RunFor(1.5);
        Assert.DoesNotContain("?", test.Stage.Texts());
        test.Stage.Tap("battle_analyzer_button_acceptresult");
        forecast.Received(1).AcceptButtonClick();
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(60, 2)] // if the analyzer is charged, the tutorial skips its first stage
    public void The_tutorial_about_the_battle_analyzer_gives_the_player_a_free_forecast(int minutesOfCharge, int firstStage)
    {
        game.LogIn(seed =>
        {
            // Both tutorials are restarted, since the one on the map comes first and the one in
            // the analyzer follows it.
            seed.RestartTutorials(TutorialEnum.tutorial_battleanalyzer_onmap, TutorialEnum.tutorial_battleanalyzer);
            if (minutesOfCharge > 0) seed.Player.BattleAnalyzer.AddActivityTime(minutesOfCharge);
        });
        game.ReachLaterChapters();
        new TestBattle(game).Depart();
        Assert.Equal(["tutorial_battleanalyzer_onmap_s1"], game.PlayTutorial("tutorial-forecast-on-map"));

        // Uses up the free period. With 60 minutes of charge, enough remains for the analyzer to
        // count as charged.
        game.Advance(TimeSpan.FromMinutes(2));
        Meet(WeakSquad);
        // PlayTutorial returns the stages that were shown. For firstStage 1 nothing is skipped and
        // s1 to s4 are expected, for 2 only s2 to s4.
        Assert.Equal(
            Enumerable.Range(1, 4).Skip(firstStage - 1).Select(number => $"tutorial_battleanalyzer_s{number}"),
            game.PlayTutorial($"tutorial-forecast-{minutesOfCharge}"));
        Assert.Equal(BattleAnalyzerStatus.Success, game.Get<IBattleAnalyzerModel>().Condition.Value);
    }

    /// <summary>The heroes' health as the player sees it.</summary>
    private Dictionary<ulong, int> Health() =>
        game.Get<IMapModelInternal>().HeroesOnMap.ToDictionary(hero => hero.Id, hero => (int)Math.Ceiling(hero.Health.Value));

    /// <summary>Puts an enemy squad next to the car and opens the battle analyzer, as the map does when the car meets a squad.</summary>
    private void Meet(string squadKey)
    {
        new TestBattle(game).PlaceEnemies(squadKey);
        // The forecast is requested before the window opens, so that its answer is already there
        // when the view appears.
        game.Get<IBattleAnalyzerModel>().Analyze(fromTutorial: false);
        game.Settle(); // waits for the server first, because the tutorial waits only briefly for the controls that it highlights
        game.Get<INestedStateMachine>().Event(MapState.ToBattleAnalyzerWithAnimation);
        // Nothing drives the car in the test, so this event reports the end of the animation that
        // the previous one has started. The order cannot be swapped.
        game.Get<INestedStateMachine>().Event(MapWaitAnimationState.AnimationDone);
        game.Settle();
    }
}
