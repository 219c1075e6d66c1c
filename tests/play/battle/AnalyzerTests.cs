using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.BattleAnalyzer;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class AnalyzerTests : IDisposable
{
    private const string Chip = "questitem_worry_cell";
    private const string WeakSquad = "squad_ridgebacks_all";

    private readonly TestClient game = TestClient.Play(seed => seed.Veteran().Squad(level: 3).Give(Chip, 2));

    private IBattleAnalyzerViewModel Window => game.Get<IBattleAnalyzerViewModel>();
    private IBuyBattleAnalyzerViewModel Chips => game.Get<IBuyBattleAnalyzerViewModel>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_empty_battle_analyzer_can_be_charged_with_chips_that_the_player_owns_or_buys()
    {
        // Waits until the server treats the battle analyzer as empty. The server still accepts forecasts for one minute after a charge has
        // ended, and also in the first minute of a new player.
        game.Advance(TimeSpan.FromMinutes(2));
        OpenAnalyzer(WeakSquad);
        Assert.Equal(4, Window.Enemies.Value!.Count);
        Window.AnalyzeButtonClick();
        Assert.Equal(BattleAnalyzerStatus.NoCharge, Window.Condition.Value);
        Window.AnalyzeButtonClick();
        IChargeItemViewModel cell = Chips.ChargeItems.Value!.Single(chip => chip.Key == Chip);

        foreach (int left in (int[])[1, 0])
        {
            cell.OnClickUse();
            game.Get<INestedStateMachine>().Event(MessageStateBase.Accept);
            Assert.False(cell.IsActive.Value);
            game.Settle();
            Assert.Equal((left, left > 0, true), (cell.Quantity.Value, cell.ItemExist.Value, cell.IsActive.Value));
        }

        cell.OnClickBuy();
        game.Get<IMessageWithPriceModel>().Accept();
        game.Settle();
        Assert.Equal(3 * cell.Time, Chips.TimerViewModel.TimeLeft.TotalMinutes, tolerance: 2.0);

        Chips.CloseButtonPressed();
        Window.AnalyzeButtonClick();
        game.Settle();
        Assert.Equal(BattleAnalyzerStatus.Success, Window.Condition.Value);
        Window.AcceptButtonClick();
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_result_of_an_analyzed_battle_matches_the_forecast_that_the_player_has_accepted()
    {
        Analyze(WeakSquad);
        decimal[] foreseen = [.. game.Get<IBattleAnalyzerModel>().Heroes.Value!.Select(hero => hero.CurrentHealth + hero.HealthDelta)];
        game.Connection.Responses.Hold();

        Window.AcceptButtonClick();
        Window.AcceptButtonClick();
        Window.ToBattleButtonClick();
        Window.ToBuyAnalyzerButtonClick();
        Assert.IsType<BattleAnalyzerState>(game.Window);

        game.Connection.Responses.Release();
        game.Settle();
        Assert.IsNotType<BattleAnalyzerState>(game.Window);
        Assert.Equal(foreseen.Order(), game.Get<IMapModelInternal>().HeroesOnMap.Select(hero => hero.Health.Value).Order());
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_connection_is_lost_while_a_forecast_is_being_accepted_the_next_forecast_can_still_be_accepted()
    {
        Analyze(WeakSquad);
        game.Connection.Requests.Hold();
        Window.AcceptButtonClick();
        game.OnServer.Map.MapInfo!.Monsters.Clear();
        game.CutAndReconnect();

        OpenAnalyzer(WeakSquad);
        Window.AcceptButtonClick();
        game.Settle();

        Assert.Empty(game.OnServer.Map.MapInfo!.Monsters);
    }

    [Fact]
    public void If_the_player_accepts_a_predicted_defeat_after_a_warning_the_squad_returns_to_the_town()
    {
        Analyze(game.Host.Stuff.Get<Lib.Storage.Maps.MonsterSquadDropTable>()[^1].SquadKey);

        Window.AcceptButtonClick();
        Assert.IsType<LoseBattleAcceptConfirmation>(game.Window);
        game.Get<INestedStateMachine>().Event(MessageStateBase.Accept);

        game.RunUntil<DowntownState>();
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_analysis_in_the_tutorial_can_be_repeated_after_a_restart()
    {
        Analyze(WeakSquad);
        game.OnServer.Map.MapInfo!.Monsters.Clear();
        game.LogIn();

        Analyze(WeakSquad);
    }

    private void Analyze(string squadKey)
    {
        OpenAnalyzer(squadKey);
        Window.AnalyzeButtonFromTutorialClick();
        game.Settle();
        Assert.Equal(BattleAnalyzerStatus.Success, Window.Condition.Value);
    }

    private void OpenAnalyzer(string squadKey) => new TestBattle(game).OpenAnalyzer(squadKey);
}
