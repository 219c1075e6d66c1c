using Tarnel.Logging;

namespace Brassfold.Cinderlot.Tests.Play;

public class BattleTraceTests
{
    [Fact]
    public void Client_and_server_write_the_same_log_lines_about_a_battle()
    {
        using var host = new TestHost(configure: settings => (settings.DeveloperTools, settings.LogLevel) = (true, LogSeverity.TRACE))
        {
            WithScreens = true,
        };
        TestClient game = host.AddClient().LogIn(seed => seed.Veteran().Squad(level: 3));
        List<string> lines = [];
        game.Stage.Logger.Received += (line, _, _) => lines.Add(line);

        new TestBattle(game).Attack("squad_ridgebacks_all").Fight();
        game.Settle();

        string[] played = [.. lines.Where(IsOfBattle)];
        Assert.True(played.Length > 20);
        Assert.Equal(played, host.Trace.Where(IsOfBattle));

        static bool IsOfBattle(string line) => line.StartsWith("battle: ", StringComparison.Ordinal);
    }
}
