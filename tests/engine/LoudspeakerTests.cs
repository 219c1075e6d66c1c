using System.Diagnostics;
using Cinderlot.Engine.Audio;
using SDL;
using static SDL.SDL3;

namespace Cinderlot.Engine.Tests;

[Collection(nameof(SDL))] // starts its parts one after another, as a program does
public sealed class LoudspeakerTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_sound_device_that_hangs_keeps_nobody_from_playing_or_leaving(bool isFound)
    {
        if (OperatingSystem.IsWindows()) return; // which has no such files

        // Whoever opens a pipe waits for its reader, and whoever writes into it waits for that to read.
        DirectoryInfo folder = Directory.CreateTempSubdirectory("cinderlot-");
        string pipe = Path.Combine(folder.FullName, "device");
        Process.Start("mkfifo", [pipe]).WaitForExit();
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "disk"u8, SDL_HintPriority.SDL_HINT_OVERRIDE); // whatever the environment says
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, pipe);
        var reader = new Task<FileStream>(() => File.OpenRead(pipe));
        if (isFound) reader.Start();

        long start = Stopwatch.GetTimestamp();
        Task visit = Task.Run(() =>
        {
            using var loudspeaker = new Loudspeaker(ContentLibrary.GameFolder);
            loudspeaker.Open();
            if (isFound) Thread.Sleep(1000);
        });
        await Task.WhenAny(visit, Task.Delay(TimeSpan.FromSeconds(20)));
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 2, 19);

        // So that the sound's thread comes to its end.
        if (!isFound) reader.Start();
        await using FileStream device = await reader;
        await device.CopyToAsync(Stream.Null);
        folder.Delete(recursive: true);
    }
}
