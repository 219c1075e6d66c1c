using System.Diagnostics;
using Cinderlot.Engine.Audio;
using SDL;
using static SDL.SDL3;

namespace Cinderlot.Engine.Tests;

[Collection(nameof(SDL))] // Not parallel to the tests of the window, because SDL's subsystems must be started one after another
public sealed class AudioPlayerTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_sound_device_that_hangs_delays_the_start_and_the_exit_of_the_game_only_for_a_limited_time(bool isFound)
    {
        if (OperatingSystem.IsWindows()) return; // Windows has no named pipes in the file system

        // Opening a pipe for writing blocks until it has a reader. Writing to a full pipe blocks until the reader has read some data.
        DirectoryInfo folder = Directory.CreateTempSubdirectory("cinderlot-");
        string pipe = Path.Combine(folder.FullName, "device");
        Process.Start("mkfifo", [pipe]).WaitForExit();
        WriteSoundTo(pipe);
        var reader = new Task<FileStream>(() => File.OpenRead(pipe));
        if (isFound) reader.Start();

        long start = Stopwatch.GetTimestamp();
        Task session = Task.Run(() =>
        {
            using var player = new AudioPlayer(ContentLibrary.GameFolder);
            player.Open();

            // Lets the device fill the pipe, which takes a fifth of a second. If the test program was paused during a single long sleep,
            // the device would not have enough time.
            for (int i = 0; isFound && i < 20; i++) Thread.Sleep(50);
        });
        await Task.WhenAny(session, Task.Delay(TimeSpan.FromSeconds(90)));
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 2, 89);

        // Reads the pipe, so that the blocked sound thread can end.
        if (!isFound) reader.Start();
        await using FileStream device = await reader;
        await device.CopyToAsync(Stream.Null);
        folder.Delete(recursive: true);
    }

    [Fact]
    public void A_sound_device_that_is_connected_later_is_used_even_if_a_sound_file_cannot_be_opened()
    {
        DirectoryInfo content = Directory.CreateTempSubdirectory("cinderlot-");
        DirectoryInfo files = content.CreateSubdirectory("sound");
        files.CreateSubdirectory("locked.ogg"); // Opening a folder as a file fails because of missing access rights.
        File.WriteAllText(
            Path.Combine(files.FullName, "events.txt"), "family all gap=0 voices=1 duck=0 once\nplay effect 1 all locked.ogg");
        string device = Path.Combine(content.FullName, "later", "device");
        WriteSoundTo(device);

        using (var player = new AudioPlayer(content.FullName))
        {
            player.Open();
            player.PostEvent("play", null);
            Directory.CreateDirectory(Path.GetDirectoryName(device)!);
            Assert.True(SpinWait.SpinUntil(() => File.Exists(device) && new FileInfo(device).Length > 0, TimeSpan.FromMinutes(1)));
        }

        content.Delete(recursive: true);
    }

    /// <summary>
    /// Selects the SDL driver that writes sound to a file, even if the environment variable SDL_AUDIO_DRIVER selects another one.
    /// </summary>
    private static void WriteSoundTo(string file)
    {
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "disk"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
    }
}
