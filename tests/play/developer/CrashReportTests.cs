using System.Diagnostics;
using Brassfold.Cinderlot.Model.Analytics;

namespace Brassfold.Cinderlot.Tests.Play.Developer;

public sealed class CrashReportTests
{
    [Fact]
    public void A_crash_is_reported_once_at_the_next_start_of_the_game()
    {
        using var host = new TestHost();
        host.ExpectError("This crash was requested");
        TestClient game = host.AddClient();
        string[] program = [typeof(CrashingProgram).Assembly.Location, game.Device.PersistentDataPath];
        using (Process crash = Process.Start(new ProcessStartInfo("dotnet", program) { RedirectStandardError = true })!)
        {
            Assert.Contains(
                "The game has crashed: System.InvalidOperationException: This crash was requested", crash.StandardError.ReadToEnd());
            crash.WaitForExit();
            Assert.NotEqual(0, crash.ExitCode);
        }

        game.LogIn();
        Assert.Contains("This crash was requested", Assert.Single(Reports(game)));

        game.LogIn();
        Assert.Single(Reports(game));
    }

    [Theory]
    [InlineData(true, "tripped over a mistake of ours", "A crash was requested")]
    [InlineData(false, "keeps the game from running", "CINDERLOT_GAME_PAGE is not a web address")]
    public void An_error_that_ends_the_game_is_shown_to_the_player_and_stored_for_the_next_start(
        bool hasStarted, string message, string cause)
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("cinderlot-play-");
        string[] start = [Path.Combine(AppContext.BaseDirectory, "Cinderlot.dll"), "--data", data.FullName, "--seconds", "300"];
        using Process game = Process.Start(new ProcessStartInfo("dotnet", start)
        {
            RedirectStandardError = true,
            Environment =
            {
                ["SDL_VIDEODRIVER"] = "offscreen",
                ["SDL_AUDIODRIVER"] = "dummy",
                [hasStarted ? "DOTNET_STARTUP_HOOKS" : "CINDERLOT_GAME_PAGE"] =
                    hasStarted ? typeof(StartupHook).Assembly.Location : "nowhere",
            },
        })!;

        Assert.Contains(message, game.StandardError.ReadToEnd());
        game.WaitForExit();
        Assert.Equal(1, game.ExitCode);
        foreach (string trace in (string[])["dump", "game.log"])
            Assert.Contains(cause, File.ReadAllText(Path.Combine(data.FullName, trace)));
        data.Delete(recursive: true);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void If_the_server_rejects_a_call_the_error_report_contains_the_error_of_the_server(bool withStackTrace)
    {
        using var host = new TestHost(configure: settings => (settings.DeveloperTools, settings.StackTraces) = (true, withStackTrace));
        host.ExpectError("Server exception was thrown");
        TestClient game = host.AddClient().LogIn();

        game.Session.ThrowServerExceptionOnExecute();
        game.RunUntil(() => Reports(game).Length > 0);

        string report = Assert.Single(Reports(game));
        Assert.Contains("\"Internal from System.InvalidOperationException: Server exception was thrown\"", report);
        Assert.Equal(withStackTrace, report.Contains("DeveloperSession.ThrowServerException()"));
        Assert.DoesNotContain("MethodContainer", report);
    }

    private static string[] Reports(TestClient game)
    {
        string file = Path.Combine(game.Device.PersistentDataPath, CrashReports.FileName);
        return File.Exists(file) ? File.ReadAllLines(file) : [];
    }
}
