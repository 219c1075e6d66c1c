using System.Diagnostics;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

public sealed class SecondStartTests
{
    [Fact]
    public void A_second_start_says_so_and_leaves_the_running_games_files_alone()
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("cinderlot-play-");
        string log = Path.Combine(data.FullName, "game.log");
        File.WriteAllText(log, "the running game's");
        using (new FileStream(Path.Combine(data.FullName, "game.lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None))
        {
            string[] start = [Path.Combine(AppContext.BaseDirectory, "Cinderlot.dll"), "--data", data.FullName, "--seconds", "1"];
            using Process second = Process.Start(new ProcessStartInfo("dotnet", start) { RedirectStandardError = true })!;
            Assert.Contains("already open", second.StandardError.ReadToEnd());
            second.WaitForExit();
            Assert.Equal(1, second.ExitCode);
        }

        Assert.Equal("the running game's", File.ReadAllText(log));
        data.Delete(recursive: true);
    }
}
