using System.Diagnostics;
using Brassfold.Cinderlot.Model.Analytics;

namespace Brassfold.Cinderlot.Tests.Play.Developer;

public sealed class CrashReportTests
{
    [Fact]
    public void A_crash_ends_the_program_and_is_reported_by_the_next_start_alone()
    {
        using var host = new TestHost();
        host.ExpectError("A crash was ordered");
        TestClient game = host.AddClient();
        string[] program = [typeof(CrashingProgram).Assembly.Location, game.Device.PersistentDataPath];
        using (Process crash = Process.Start(new ProcessStartInfo("dotnet", program) { RedirectStandardError = true })!)
        {
            Assert.Contains("A crash was ordered", crash.StandardError.ReadToEnd());
            crash.WaitForExit();
            Assert.NotEqual(0, crash.ExitCode);
        }

        game.LogIn();
        Assert.Contains("A crash was ordered", Assert.Single(Reports(game)));

        game.LogIn();
        Assert.Single(Reports(game));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_refused_call_is_reported_by_the_servers_own_words(bool withStackTrace)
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
