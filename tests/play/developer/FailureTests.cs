using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Cinderlot.Tests.Play.Developer;

public sealed class FailureTests : IDisposable
{
    private readonly TestClient game =
        new TestHost(configure: settings => settings.DeveloperTools = true).AddClient().LogIn(seed => seed.Veteran());

    private readonly List<string> log = [];

    public FailureTests() => game.Stage.Logger.Received += (line, _, _) => log.Add(line);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Server fails on send", "Server exception was thrown")]
    [InlineData("Server fails on execute", "Server exception was thrown")]
    [InlineData("Client fails on send", "Client exception was thrown (test parentheses)")]
    [InlineData("Disconnect", "Disconnected")]
    [InlineData("Time out", "Operation timed out")]
    public void No_player_data_is_lost_if_an_error_closes_the_connection(string action, string trace)
    {
        game.Host.ExpectError("exception was thrown");
        game.Host.ExpectError("Operation timed out");
        game.Session.ForceCurrency(CurrencyEnum.Soft, 4321);
        game.Settle();
        IClientSession before = game.Session;

        Do(action);
        game.RunUntil(() => game.Session != before && game.Session.IsPlayerLoaded && game.Window is DowntownEntryState);

        Assert.Contains(log, line => line.Contains(trace));
        Assert.Equal(4321, game.Get<IPlayerCurrenciesModel>().Currencies[CurrencyEnum.Soft].Value);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("Double to decimal", "Received 123.45 (decimal)")]
    [InlineData("Decimal to double", "Received 123.45 (double)")]
    [InlineData("Double to double", "Received 123.45 (double)")]
    [InlineData("Client fails on execute", "InvalidCastException: Client exception was thrown 31")]
    public void The_client_logs_the_value_that_the_server_returns_to_the_developer_panel(string action, string line)
    {
        game.Host.ExpectError("Client ");
        Do(action);
        game.Settle();
        Assert.Contains(line, log);
    }

    [Fact]
    public void The_developer_tool_that_hurts_a_hero_takes_effect_at_the_next_login()
    {
        decimal healthy = game.Get<ITavernModel>().FreeHeroes[0].Health.Value;

        Do("Hurt hero (see next login)");
        game.Settle();
        game.LogIn();

        Assert.Equal(healthy / 2, game.Get<ITavernModel>().FreeHeroes[0].Health.Value);
    }

    [Fact]
    public void The_developer_tools_can_complete_the_daily_tasks_and_replace_them_by_new_ones()
    {
        ITaskGroupModel day = game.Get<IDailyQuestsModel>().Day;
        int score = day.Score.Value;

        Do("Fill daily tasks");
        game.Settle();
        Assert.True(day.Score.Value > score);
        game.AssertSameAfterLogin();

        Do("New daily tasks");
        game.Settle();
        Assert.Equal(score, game.Get<IDailyQuestsModel>().Day.Score.Value);
    }

    private void Do(string action) => game.Get<IExceptionsToolsViewModel>().Actions.Single(each => each.Name == action).Run();
}
