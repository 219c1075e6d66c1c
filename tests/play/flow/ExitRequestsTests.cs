using System.Diagnostics;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

public sealed class ExitRequestsTests
{
    [Theory]
    [InlineData("HUP", "HUP", "TERM")] // sent by a closed terminal or a logout, which may send several signals
    [InlineData("INT")]
    public async Task The_game_exits_properly_when_it_receives_a_termination_signal(params string[] signals)
    {
        if (OperatingSystem.IsWindows()) return; // Windows has no command to send signals

        DirectoryInfo data = Directory.CreateTempSubdirectory("cinderlot-play-");
        ProcessStartInfo start = UsualSignals.For(
            [Path.Combine(AppContext.BaseDirectory, "Cinderlot.dll"), "--data", data.FullName, "--seconds", "300"]);
        start.RedirectStandardOutput = true;
        start.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        using Process game = Process.Start(start)!;
        ProgramLog.Await(game, Path.Combine(data.FullName, "game.log"), "GameLoadState");

        foreach (string signal in signals) game.Signal(signal);

        await game.WaitForExitAsync().WaitAsync(TimeSpan.FromMinutes(3));
        Assert.Equal(0, game.ExitCode);
        data.Delete(recursive: true);
    }
}
