using System.Diagnostics;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

public sealed class ExitRequestsTests
{
    // Whoever runs the tests in the background may have these ignored, and the game would take that over.
    private const string WithUsualSignals = """
        import os, signal, sys
        for usual in (signal.SIGHUP, signal.SIGINT): signal.signal(usual, signal.SIG_DFL)
        os.execvp("dotnet", sys.argv)
        """;

    [Theory]
    [InlineData("-HUP", "-HUP", "-TERM")] // of a closed terminal or a logout, which may send several
    [InlineData("-INT")]
    public async Task The_game_closes_properly_when_the_system_asks_for_it(params string[] signals)
    {
        if (OperatingSystem.IsWindows()) return; // it has no command to ask with

        DirectoryInfo data = Directory.CreateTempSubdirectory("cinderlot-play-");
        string[] start = ["-c", WithUsualSignals, Path.Combine(AppContext.BaseDirectory, "Cinderlot.dll"), "--data", data.FullName, "--seconds", "300"];
        using Process game = Process.Start(new ProcessStartInfo("python3", start)
        {
            RedirectStandardOutput = true,
            Environment = { ["SDL_VIDEO_DRIVER"] = "dummy" },
        })!;
        ProgramLog.Await(game, Path.Combine(data.FullName, "game.log"), "GameLoadState");

        foreach (string signal in signals) Process.Start("kill", [signal, $"{game.Id}"]).WaitForExit();

        await game.WaitForExitAsync().WaitAsync(TimeSpan.FromMinutes(1));
        Assert.Equal(0, game.ExitCode);
        data.Delete(recursive: true);
    }
}
