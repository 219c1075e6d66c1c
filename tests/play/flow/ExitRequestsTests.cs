using System.Diagnostics;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

public sealed class ExitRequestsTests
{
    [Theory]
    [InlineData("HUP", "HUP", "TERM")] // of a closed terminal or a logout, which may send several
    [InlineData("INT")]
    public async Task The_game_closes_properly_when_the_system_asks_for_it(params string[] signals)
    {
        if (OperatingSystem.IsWindows()) return; // it has no command to ask with

        DirectoryInfo data = Directory.CreateTempSubdirectory("cinderlot-play-");
        ProcessStartInfo start = UsualSignals.For(
            [Path.Combine(AppContext.BaseDirectory, "Cinderlot.dll"), "--data", data.FullName, "--seconds", "300"]);
        start.RedirectStandardOutput = true;
        start.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        using Process game = Process.Start(start)!;
        ProgramLog.Await(game, Path.Combine(data.FullName, "game.log"), "GameLoadState");

        foreach (string signal in signals) game.Signal(signal);

        await game.WaitForExitAsync().WaitAsync(TimeSpan.FromMinutes(1));
        Assert.Equal(0, game.ExitCode);
        data.Delete(recursive: true);
    }
}
