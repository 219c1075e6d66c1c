using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Tests.Rules.Story;

namespace Brassfold.Cinderlot.Tests.Rules;

public class AnalyzerTests
{
    private const string Pack = "squad_litter";
    private const string NotFound = "Analyzed battle was not found";

    private static readonly BattleAnalyzerCharges Charge = World.Stuff.Get<BattleAnalyzerCharges>()[0];

    [Fact]
    public async Task A_forecast_stays_the_same_until_it_is_accepted_and_is_accepted_once()
    {
        Game game = await Facing("squad_saw_gang");
        Msg.AnalyzerResultResponse forecast = await Analyze(game);
        await game.LoginAgainAsync();
        await game.CallAsync(Calls.StartFight);
        Assert.Equal(forecast, await Analyze(game));

        await game.CallAsync(Calls.AcceptBattleAnalyzer);

        var end = game.Pushed(Pushes.AcceptBattleAnalyzerResult);
        Assert.Equal(forecast.Win, end.WinResult is not null);
        Assert.Equal(forecast.Heroes.Where(hero => hero.Health == 0m).Select(hero => hero.Id).Order(), end.DeadHeroes.Order());
        Assert.All(game.CarOnMap.ReservedHeroes, hero => Assert.Contains(new Msg.AnalyzedHero(hero.Id, hero.Health), forecast.Heroes));
        await game.RefusedAsync(NotFound, Calls.AcceptBattleAnalyzer);
    }

    [Theory]
    [InlineData("another opponent")]
    [InlineData("the same opponent named again")]
    [InlineData("a battle begun")]
    [InlineData("a battle begun, then analyzed")]
    [InlineData("another crew")]
    [InlineData("the car has driven on")]
    [InlineData("the car has left")]
    public async Task A_forecast_does_not_outlive_its_encounter(string change)
    {
        Game game = await Facing(Pack);
        Assert.True((await Analyze(game)).Win);

        if (change == "another opponent") await game.FaceAsync("squad_doorstep");
        if (change == "the same opponent named again") await game.CallAsync(Calls.StartFight);
        if (change.StartsWith("a battle begun")) await game.StartMapBattleAsync();
        if (change.EndsWith("then analyzed")) await Analyze(game);
        if (change == "another crew") game.CarOnMap.ReservedHeroes.RemoveAt(0);
        if (change == "the car has driven on") game.Player.Map.MapInfo!.PlayerPosition = new Int2(99, 99);
        if (change == "the car has left") game.Player.Map.OnMap = false;

        await game.RefusedAsync(NotFound, Calls.AcceptBattleAnalyzer);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_quest_learns_of_its_battle_whether_it_was_foreseen_or_fought(bool foreseen)
    {
        // The squad of the first road, where nobody drops equipment.
        const string Fight = "on picked:1; fight squad_toll_gate; on win; give Hard=7; exit";
        Game game = await Game.StartAsync(World.WithStory(QuestScript.Project(Fight)));
        await game.CallAsync(Calls.SetPlayerQuestActivated, 1);
        await game.CallAsync(Calls.StartQuestFight);

        if (foreseen) await Analyze(game, fromTutorial: true);
        else await game.FightAsync(await game.StartMapBattleAsync());
        await (foreseen ? game.CallAsync(Calls.AcceptBattleAnalyzer) : game.CallAsync(Calls.BattleEnd, true));

        Assert.Equal(
            [nameof(Pushes.UpdateQuests), foreseen ? nameof(Pushes.AcceptBattleAnalyzerResult) : nameof(Pushes.BattleEndResult)],
            game.PushNames.TakeLast(2));
        Assert.Equal(7, game.Balance(CurrencyEnum.Hard));
        await game.CallAsync(Calls.StartQuestFight);
        await game.RefusedAsync("There is no battle to analyze", Calls.AnalyzeBattle, new Msg.AnalyzeRequest());
    }

    [Theory]
    [InlineData(59, BattleAnalyzerStatus.Success)]
    [InlineData(61, BattleAnalyzerStatus.NotAnalyzed)]
    public async Task A_charge_that_has_run_out_is_good_for_one_more_minute(int secondsLate, BattleAnalyzerStatus status)
    {
        Game game = await Facing(Pack);
        game.Host.Time.Advance(TimeSpan.FromMinutes(Charge.BonusTime) + TimeSpan.FromSeconds(secondsLate));

        Msg.AnalyzerResultResponse answer = await Analyze(game);

        Assert.Equal(((int)status, 4, 3), (answer.AnalyzeStatus, answer.Heroes.Count, answer.Enemies.Count));
    }

    [Fact]
    public async Task Looking_ahead_leaves_everybody_in_his_place()
    {
        Game game = await Facing("squad_chief_bucketjaw");
        Msg.AnalyzerResultResponse ahead = await Analyze(game);
        game.Host.Time.Advance(TimeSpan.FromDays(1));
        Msg.AnalyzerResultResponse before = await Analyze(game);

        Assert.Equal((int)BattleAnalyzerStatus.Success, ahead.AnalyzeStatus);
        Assert.Equal(before.Heroes.Select(hero => hero.Id), ahead.Heroes.Select(hero => hero.Id));
        Assert.Equal(before.Enemies.Select(enemy => enemy.AppearanceKey), ahead.Enemies.Select(enemy => enemy.AppearanceKey));
    }

    [Fact]
    public async Task A_bought_charge_adds_to_the_time_that_is_left()
    {
        Game game = await Facing(Pack);
        game.Host.Time.Advance(TimeSpan.FromMinutes(Charge.BonusTime - 10));
        game.Set(CurrencyEnum.Hard, Charge.BuyoutCost);

        var bought = await game.CallAsync(Calls.BuyChargeItem, Charge.Key);

        Assert.Equal(TimeSpan.FromMinutes(Charge.BonusTime + 10).Ticks, bought.TimerUpdate.Interval);
        await game.RefusedAsync("Not enough currency", Calls.BuyChargeItem, Charge.Key);
        await game.RefusedAsync("No holder contains", Calls.UseChargeItem, Charge.Key);
        await game.RefusedAsync("No one charge item with key - soup", Calls.UseChargeItem, "soup");
    }

    [Fact]
    public async Task The_tutorial_gives_its_minutes_once_and_may_ask_again()
    {
        Game game = await Game.StartAsync(World.Town);
        game.Host.Time.Advance(TimeSpan.FromHours(1));
        await game.FaceAsync(Pack);

        await game.RefusedAsync("has no tactic", Calls.AnalyzeBattle, new Msg.AnalyzeRequest([], true));
        Msg.AnalyzerResultResponse first = await Analyze(game, fromTutorial: true);
        Msg.AnalyzerResultResponse second = await Analyze(game, fromTutorial: true);

        Assert.Equal(TimeSpan.FromMinutes(game.Stuff.GlobalVariables.BattleAnalyzer.TutorialFreeTime).Ticks, first.TimerUpdate.Interval);
        Assert.Equal(((int)BattleAnalyzerStatus.Success, null), (second.AnalyzeStatus, second.TimerUpdate));
    }

    [Fact]
    public async Task Heroes_follow_the_tactic_that_is_selected_for_them()
    {
        Game game = await Facing(Pack);
        var idle = game.Bot.Tactics.Select(tactic => new Msg.HeroTacticMessage { ClassKey = tactic.ClassKey, Id = 7 });
        var request = new Msg.AnalyzeRequest([.. game.Bot.Tactics, .. idle], false);
        foreach (Hero hero in game.CarOnMap.ReservedHeroes)
            hero.SelectedTactic = 7;

        Assert.False((await game.CallAsync(Calls.AnalyzeBattle, request)).Win);
        Assert.True((await Analyze(game)).Win);
    }

    [Fact]
    public async Task A_battle_that_outlasts_the_limit_gives_no_forecast()
    {
        IStuff impatient = World.Edited(
            ("ABTesting.csv", World.StartInTown), ("BaseStats.csv", table => Regex.Replace(table, @"TurnsLimit,\d+", "TurnsLimit,2")));
        Game game = await Facing(Pack, impatient);

        Assert.Equal(new Msg.AnalyzerResultResponse { AnalyzeStatus = (int)BattleAnalyzerStatus.Failed }, await Analyze(game));
        await game.RefusedAsync(NotFound, Calls.AcceptBattleAnalyzer);
    }

    private static async Task<Game> Facing(string squad, IStuff? world = null)
    {
        Game game = await Game.StartAsync(world ?? World.Town);
        game.Give<Item>(Charge.Key);
        await game.CallAsync(Calls.UseChargeItem, Charge.Key);
        await game.FaceAsync(squad);
        return game;
    }

    private static Task<Msg.AnalyzerResultResponse> Analyze(Game game, bool fromTutorial = false) =>
        game.CallAsync(Calls.AnalyzeBattle, new Msg.AnalyzeRequest(game.Bot.Tactics, fromTutorial));
}
