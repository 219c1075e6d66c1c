/*
 * Starts the real game as a separate process and judges it from outside, by its exit code, its
 * error output and the files in its data folder. Most tests create a temporary folder, pass it to
 * Start and delete it at the end. LockFolder plays the part of another running instance by holding
 * the lock file open. The game runs for one second without a real window or sound.
 */
using System.Diagnostics;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

public sealed class SecondStartTests
{
    /// <summary>How long the game waits for the previous instance.</summary>
    private static readonly TimeSpan ClosingTime = TimeSpan.FromSeconds(4);

    [Fact]
    public void A_second_instance_shows_a_message_and_does_not_change_the_files_of_the_first()
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("cinderlot-play-");
        string log = Path.Combine(data.FullName, "game.log");
        // A known text makes it visible if the second instance clears or overwrites the log.
        File.WriteAllText(log, "the running game's");
        using (LockFolder(data))
        {
            using Process second = Start(data);
            // Reads to the end before waiting for the exit. In the opposite order, a process that
            // fills the pipe would block, and both sides would wait for each other.
            Assert.Contains("already open", second.StandardError.ReadToEnd());
            second.WaitForExit();
            Assert.Equal(1, second.ExitCode);
        }

        Assert.Equal("the running game's", File.ReadAllText(log));
        data.Delete(recursive: true);
    }

    [Fact]
    public void If_the_previous_instance_of_the_game_is_still_saving_the_next_start_waits_for_it()
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("cinderlot-play-");
        FileStream saving = LockFolder(data);
        // Measured from before the start of the process, so the result is never shorter than the
        // time the game itself has waited.
        long start = Stopwatch.GetTimestamp();
        using Process next = Start(data);
        // Two seconds are well within the four that the game waits, so the lock is normally
        // released in time.
        Thread.Sleep(2000);
        saving.Dispose();
        TimeSpan locked = Stopwatch.GetElapsedTime(start);

        // A busy machine can delay this test so long that the game correctly stops waiting.
        string errors = next.StandardError.ReadToEnd();
        next.WaitForExit();
        Assert.True(next.ExitCode == 0 || locked > ClosingTime, errors);
        data.Delete(recursive: true);
    }

    [Fact]
    public void A_start_fails_with_a_message_even_if_the_console_is_a_file_on_a_full_disk()
    {
        if (!OperatingSystem.IsLinux()) return; // only Linux has a device that is always full

        // The game cannot start, because it gets a file instead of a folder for its data.
        string program = Path.Combine(AppContext.BaseDirectory, "Cinderlot.dll");
        // The program's path is passed as $0 and used twice, as the program and as its data
        // folder. Through exec, the game replaces the shell, so the exit code is its own.
        string[] start = ["-c", "exec dotnet \"$0\" --data \"$0\" --seconds 1 2> /dev/full", program];
        using var game = Process.Start("sh", start);
        game.WaitForExit();

        Assert.Equal(1, game.ExitCode);
    }

    [Fact]
    public void If_the_window_cannot_open_the_backend_closes_its_files_so_that_the_player_can_start_the_game_again()
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("cinderlot-play-");
        using Process game = Start(data, videoDriver: "missing");
        Assert.Contains("The window could not be opened", game.StandardError.ReadToEnd());
        game.WaitForExit();

        // SQLite deletes the journals when the backend closes the records.
        Assert.Single(data.GetFiles("backend/records.db"));
        // A journal that is left behind would mean that the records were not closed.
        Assert.Empty(data.GetFiles("backend/*-wal"));
        data.Delete(recursive: true);
    }

    [Fact]
    public void If_only_the_preferences_cannot_be_saved_the_player_sees_a_message_when_the_game_closes()
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("cinderlot-play-");
        data.CreateSubdirectory("preferences.json.new"); // the game cannot write its new file here
        using Process game = Start(data);
        Assert.Contains("not written down yet", game.StandardError.ReadToEnd());
        game.WaitForExit();
        // The failure is only reported. It must not turn a normal end into an error code.
        Assert.Equal(0, game.ExitCode);
        data.Delete(recursive: true);
    }

    /// <summary>
    /// FileShare.None keeps others from opening the file until the stream is disposed, so the
    /// caller decides how long the folder is locked.
    /// </summary>
    private static FileStream LockFolder(DirectoryInfo data) =>
        new(Path.Combine(data.FullName, "game.lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None);

    /// <summary>
    /// Error output is redirected, so the caller should read it to the end. Another video driver
    /// name, such as a missing one, makes the window fail.
    /// </summary>
    private static Process Start(DirectoryInfo data, string videoDriver = "offscreen")
    {
        string[] start = [Path.Combine(AppContext.BaseDirectory, "Cinderlot.dll"), "--data", data.FullName, "--seconds", "1"];
        return Process.Start(new ProcessStartInfo("dotnet", start)
        {
            RedirectStandardError = true,
            Environment = { ["SDL_VIDEODRIVER"] = videoDriver, ["SDL_AUDIODRIVER"] = "dummy" },
        })!;
    }
}
