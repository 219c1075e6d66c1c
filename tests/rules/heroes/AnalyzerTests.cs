/*
 * Tests the battle analyzer, which forecasts a battle so that the player can accept the result
 * instead of fighting. StartEncounter uses a charge to start the analyzer's time and then meets a
 * squad; Analyze requests the forecast with the bot's tactics. The server keeps a successful
 * forecast until AcceptBattleAnalyzer uses it up or the battle changes, and the tests check both
 * ends of that life. Time is moved by the host's clock, so expiry needs no waiting.
 */
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Tests.Rules.Story;

namespace Brassfold.Cinderlot.Tests.Rules;

public class AnalyzerTests
{
    private const string Pack = "squad_litter";
    private const string NotFound = "Analyzed battle was not found";

    private static readonly BattleAnalyzerCharges Charge = World.Stuff.Get<BattleAnalyzerCharges>()[0];

    [Fact]
    public async Task A_repeated_forecast_of_the_same_battle_gives_the_same_result()
    {
        Game game = await StartEncounter("squad_saw_gang");
        Msg.AnalyzerResultResponse forecast = await Analyze(game);
        // Choosing the opponent again discards the stored forecast, so the second Analyze has to
        // calculate anew. Equal responses show that neither the login nor the new calculation
        // changes the outcome.
        await game.LoginAgainAsync();
        await game.CallAsync(Calls.StartFight);
        Assert.Equal(forecast, await Analyze(game));

        await game.CallAsync(Calls.AcceptBattleAnalyzer);

        var end = game.Pushed(Pushes.AcceptBattleAnalyzerResult);
        Assert.Equal(forecast.Win, end.WinResult is not null);
        // Both sides are sorted, because only the set of dead heroes matters here, not its order.
        Assert.Equal(forecast.Heroes.Where(hero => hero.Health == 0m).Select(hero => hero.Id).Order(), end.DeadHeroes.Order());
        // Heroes still in the car must have exactly the health that was forecast, so accepting
        // applies the forecast and does not roll again.
        Assert.All(game.CarOnMap.ReservedHeroes, hero => Assert.Contains(new Msg.AnalyzedHero(hero.Id, hero.Health), forecast.Heroes));
        // Accepting uses up the forecast; a second call finds none.
        await game.RejectedAsync(NotFound, Calls.AcceptBattleAnalyzer);
    }

    [Theory]
    [InlineData("another opponent")]
    [InlineData("the same opponent chosen again")]
    [InlineData("a battle started")]
    [InlineData("a battle started, then analyzed")]
    [InlineData("another crew")]
    [InlineData("the car has moved")]
    [InlineData("the car has left")]
    public async Task The_forecast_of_a_battle_becomes_invalid_if_the_opponent_or_the_squad_changes(string change)
    {
        Game game = await StartEncounter(Pack);
        Assert.True((await Analyze(game)).Win);

        if (change == "another opponent") await game.MeetSquadAsync("squad_doorstep");
        if (change == "the same opponent chosen again") await game.CallAsync(Calls.StartFight);
        // StartsWith matches two rows: "a battle started" and "a battle started, then analyzed".
        // In the second one Analyze runs as well, and even that leaves nothing to accept while the
        // battle is running.
        if (change.StartsWith("a battle started")) await game.StartMapBattleAsync();
        if (change.EndsWith("then analyzed")) await Analyze(game);
        // The crew, the position and the map state are changed directly in the server's model,
        // without a call. The forecast must therefore be compared with the current state when it
        // is accepted.
        if (change == "another crew") game.CarOnMap.ReservedHeroes.RemoveAt(0);
        if (change == "the car has moved") game.Player.Map.MapInfo!.PlayerPosition = new Int2(99, 99);
        if (change == "the car has left") game.Player.Map.OnMap = false;

        await game.RejectedAsync(NotFound, Calls.AcceptBattleAnalyzer);
    }

    /// <summary>
    /// Both rows must end alike: the quest pays its 7 Hard, and the quest update is pushed just
    /// before the battle result. Only the kind of result message differs.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_quest_continues_after_its_battle_even_if_the_battle_was_only_analyzed(bool analyzed)
    {
        const string Fight = "on picked:1; fight squad_toll_gate; on win; give Hard=7; exit";
        Game game = await Game.StartAsync(World.WithStory(QuestScript.Project(Fight)));
        await game.CallAsync(Calls.SetPlayerQuestActivated, 1);
        await game.CallAsync(Calls.StartQuestFight);

        if (analyzed) await Analyze(game, fromTutorial: true);
        else await game.FightAsync(await game.StartMapBattleAsync());
        await (analyzed ? game.CallAsync(Calls.AcceptBattleAnalyzer) : game.CallAsync(Calls.BattleEnd, true));

        Assert.Equal(
            [nameof(Pushes.UpdateQuests), analyzed ? nameof(Pushes.AcceptBattleAnalyzerResult) : nameof(Pushes.BattleEndResult)],
            game.PushNames.TakeLast(2));
        Assert.Equal(7, game.Balance(CurrencyEnum.Hard));
        // The script has reached its exit, so this call succeeds but sets up no battle that could
        // be analyzed.
        await game.CallAsync(Calls.StartQuestFight);
        await game.RejectedAsync("There is no battle to analyze", Calls.AnalyzeBattle, new Msg.AnalyzeRequest());
    }

    [Theory]
    [InlineData(59, BattleAnalyzerStatus.Success)]
    [InlineData(61, BattleAnalyzerStatus.NotAnalyzed)]
    public async Task The_battle_analyzer_can_be_used_for_one_more_minute_after_its_charge_has_expired(
        int secondsLate, BattleAnalyzerStatus status)
    {
        Game game = await StartEncounter(Pack);
        // The charge lasts BonusTime minutes. With 59 seconds on top the request is still within
        // the extra minute; with 61 it is not.
        game.Host.Time.Advance(TimeSpan.FromMinutes(Charge.BonusTime) + TimeSpan.FromSeconds(secondsLate));

        Msg.AnalyzerResultResponse response = await Analyze(game);

        // The four heroes and three enemies are listed even without an analysis, so the client can
        // show both squads.
        Assert.Equal(((int)status, 4, 3), (response.AnalyzeStatus, response.Heroes.Count, response.Enemies.Count));
    }

    [Fact]
    public async Task The_analysis_of_a_battle_does_not_change_the_order_of_the_fighters()
    {
        Game game = await StartEncounter("squad_chief_bucketjaw");
        Msg.AnalyzerResultResponse analyzed = await Analyze(game);
        // One day later the charge has run out, so the second response lists the fighters without
        // an analysis and serves as the reference order.
        game.Host.Time.Advance(TimeSpan.FromDays(1));
        Msg.AnalyzerResultResponse notAnalyzed = await Analyze(game);

        Assert.Equal((int)BattleAnalyzerStatus.Success, analyzed.AnalyzeStatus);
        Assert.Equal(notAnalyzed.Heroes.Select(hero => hero.Id), analyzed.Heroes.Select(hero => hero.Id));
        Assert.Equal(notAnalyzed.Enemies.Select(enemy => enemy.AppearanceKey), analyzed.Enemies.Select(enemy => enemy.AppearanceKey));
    }

    [Fact]
    public async Task A_charge_bought_for_the_battle_analyzer_extends_the_remaining_time()
    {
        Game game = await StartEncounter(Pack);
        // Ten minutes of the charge are left, so the purchase must give BonusTime + 10 and not
        // restart the timer at BonusTime.
        game.Host.Time.Advance(TimeSpan.FromMinutes(Charge.BonusTime - 10));
        game.Set(CurrencyEnum.Hard, Charge.BuyoutCost);

        var bought = await game.CallAsync(Calls.BuyChargeItem, Charge.Key);

        Assert.Equal(TimeSpan.FromMinutes(Charge.BonusTime + 10).Ticks, bought.TimerUpdate.Interval);
        // The balance covered exactly one charge. The bought one took effect at once and was not
        // put into the inventory, so there is none to use either.
        await game.RejectedAsync("Not enough currency", Calls.BuyChargeItem, Charge.Key);
        await game.RejectedAsync("No holder contains", Calls.UseChargeItem, Charge.Key);
        await game.RejectedAsync("No one charge item with key - soup", Calls.UseChargeItem, "soup");
    }

    [Fact]
    public async Task The_tutorial_gives_free_time_for_the_battle_analyzer_only_once()
    {
        // StartEncounter is not used here, because its charge would add to the interval that is
        // compared with the free time.
        Game game = await Game.StartAsync(World.Town);
        game.Host.Time.Advance(TimeSpan.FromHours(1));
        await game.MeetSquadAsync(Pack);

        // A request without tactics is rejected and must not use up the free time, which the next
        // request still receives.
        await game.RejectedAsync("has no tactic", Calls.AnalyzeBattle, new Msg.AnalyzeRequest([], true));
        Msg.AnalyzerResultResponse first = await Analyze(game, fromTutorial: true);
        Msg.AnalyzerResultResponse second = await Analyze(game, fromTutorial: true);

        Assert.Equal(TimeSpan.FromMinutes(game.Stuff.GlobalVariables.BattleAnalyzer.TutorialFreeTime).Ticks, first.TimerUpdate.Interval);
        Assert.Equal(((int)BattleAnalyzerStatus.Success, null), (second.AnalyzeStatus, second.TimerUpdate));
    }

    [Fact]
    public async Task Heroes_use_their_selected_tactic_in_the_analysis_of_a_battle()
    {
        Game game = await StartEncounter(Pack);
        // Each class gets a second tactic with id 7 that names no more than its class. While the
        // heroes have 7 selected, the forecast is a defeat. The later request leaves these entries
        // out, and the same heroes win.
        var idle = game.Bot.Tactics.Select(tactic => new Msg.HeroTacticMessage { ClassKey = tactic.ClassKey, Id = 7 });
        var request = new Msg.AnalyzeRequest([.. game.Bot.Tactics, .. idle], false);
        foreach (Hero hero in game.CarOnMap.ReservedHeroes)
            hero.SelectedTactic = 7;

        Assert.False((await game.CallAsync(Calls.AnalyzeBattle, request)).Win);
        Assert.True((await Analyze(game)).Win);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the client must still learn about the free time
    public async Task The_analyzer_gives_no_forecast_for_a_battle_that_exceeds_the_turn_limit(bool fromTutorial)
    {
        // The edited tables replace World.Town in StartEncounter, so they must also contain the
        // change that starts the game in town.
        IStuff stuff = World.Edited(
            ("ABTesting.csv", World.StartInTown), ("BaseStats.csv", table => Regex.Replace(table, @"TurnsLimit,\d+", "TurnsLimit,2")));
        Game game = await StartEncounter(Pack, stuff);

        Msg.AnalyzerResultResponse response = await Analyze(game, fromTutorial);

        Msg.TimerMessage? freeTime = fromTutorial ? TimerMessageFactory.Create(game.Player.BattleAnalyzer.Timer) : null;
        // A failed analysis carries only its status and, from the tutorial, the timer. It stores
        // nothing that could be accepted.
        Assert.Equal(new() { AnalyzeStatus = (int)BattleAnalyzerStatus.Failed, TimerUpdate = freeTime }, response);
        await game.RejectedAsync(NotFound, Calls.AcceptBattleAnalyzer);
    }

    /// <summary>
    /// The charge is used before the squad is met, so the analyzer's time is already running when a
    /// test asks for its first forecast.
    /// </summary>
    private static async Task<Game> StartEncounter(string squad, IStuff? world = null)
    {
        Game game = await Game.StartAsync(world ?? World.Town);
        game.Give<Item>(Charge.Key);
        await game.CallAsync(Calls.UseChargeItem, Charge.Key);
        await game.MeetSquadAsync(squad);
        return game;
    }

    private static Task<Msg.AnalyzerResultResponse> Analyze(Game game, bool fromTutorial = false) =>
        game.CallAsync(Calls.AnalyzeBattle, new Msg.AnalyzeRequest(game.Bot.Tactics, fromTutorial));
}
