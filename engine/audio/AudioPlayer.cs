using System.Diagnostics;
using System.Runtime.InteropServices;
using Cinderlot.Engine.Platform;
using SDL;
using static SDL.SDL3;

namespace Cinderlot.Engine.Audio;

/// <summary>
/// Plays the sound events of a content folder on the computer's sound device. Without a device, the game is silent until the player connects
/// one.
/// </summary>
public sealed unsafe class AudioPlayer : IAudio, IDisposable
{
    private const int BlockMilliseconds = 10;
    private const int BlockSamples = 2 * Mixer.Rate * BlockMilliseconds / 1000;
    private const int SleepMilliseconds = 20;

    // The sound queue is short, so that a click is audible immediately. If the queue nearly runs empty, it grows, and then slowly shrinks
    // again.
    private const float MinQueuedBlocks = 6;
    private const float MaxQueuedBlocks = 20;
    private const float BlocksLostEach = 0.002f;
    private const int AlmostEmpty = 3;

    // How long to wait for a sound server that does not respond. Without this limit, it could prevent the start and the exit of the game.
    private static readonly TimeSpan MaxWait = TimeSpan.FromSeconds(2);

    private static readonly TimeSpan SearchInterval = TimeSpan.FromSeconds(3);

    private readonly Mixer mixer;
    private readonly AutoResetEvent wakeUp = new(false);
    private readonly ManualResetEventSlim searched = new();
    private SDL_AudioStream* stream;
    private Thread? feeder;
    private volatile bool isClosing;
    private volatile Exception? failure;

    public AudioPlayer(string contentFolder)
    {
        string folder = Path.Combine(contentFolder, "sound");
        var events = new SoundEvents(File.ReadLines(Path.Combine(folder, "events.txt")));
        mixer = new Mixer(events, (file, loops) => new VorbisSource(Path.Combine(folder, file), loops), Random.Shared);
    }

    /// <summary>Whether events can be posted. This is always true, even if there is no sound device.</summary>
    public bool IsInitialized => true;

    /// <summary>Searches for the sound device. Events posted earlier are lost.</summary>
    public void Open()
    {
        feeder = new Thread(Run) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        feeder.Start();

        // SDL expects that the main thread starts its sound system. Because the sound thread does it instead, the main thread waits here
        // and does not use SDL in the meantime.
        searched.Wait(MaxWait);
    }

    public void PostEvent(string name, SceneObject? emitter)
    {
        // The sound thread only stores its last error. It is logged here, when the game posts the next event.
        if (Interlocked.Exchange(ref failure, null) is { } unreported) Log.Warning(unreported.Message);
        if (feeder is { IsAlive: true }) mixer.PostEvent(name, emitter);
    }

    public void SetParameter(string name, float value) => mixer.SetParameter(name, value);

    /// <summary>
    /// Turns all sound off or on again, for example when the window is minimized or restored. Music continues where it stopped.
    /// </summary>
    public void Mute(bool isMuted)
    {
        mixer.Mute(isMuted);
        wakeUp.Set();
    }

    public void Dispose()
    {
        isClosing = true;
        wakeUp.Set();
        if (feeder?.Join(MaxWait) == false) return; // the thread still uses the other objects, so they are not disposed

        mixer.Dispose();
        wakeUp.Dispose();
        searched.Dispose();
    }

    /// <summary>
    /// Stops the ALSA library from writing errors to the console. Without a sound card, it would write many, although the game's log
    /// contains one line about it.
    /// </summary>
    private static void DisableAlsaMessages()
    {
        if (!NativeLibrary.TryLoad("libasound.so.2", out nint alsa)) return;
        if (!NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler)) return;

        ((delegate* unmanaged<delegate* unmanaged<nint, int, nint, int, nint, void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly]
    private static void Ignore(nint file, int line, nint function, int error, nint message)
    {
    }

    /// <summary>Runs the sound thread. It makes all calls to the sound device, because any of them may wait for a sound server.</summary>
    private void Run()
    {
        DisableAlsaMessages();
        bool canOpen = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!canOpen || !TryOpenDevice()) failure = new IOException($"There is no sound device: {SDL_GetError()}");
        searched.Set();
        if (!canOpen) return;

        if (stream is null) WaitForDevice();
        if (stream is null) return;

        Feed();
        SDL_DestroyAudioStream(stream);
    }

    private bool TryOpenDevice()
    {
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream is null) return false;

        SDL_ResumeAudioStreamDevice(stream);
        return true;
    }

    /// <summary>
    /// Searches for a device until the player connects one. In the meantime, the sounds continue without being heard, so that the device
    /// starts with the current music and not with all earlier sounds.
    /// </summary>
    private void WaitForDevice()
    {
        float* block = stackalloc float[BlockSamples];
        for (long lastSearch = Stopwatch.GetTimestamp(); !isClosing;)
        {
            if (mixer.IsSilent) wakeUp.WaitOne(SearchInterval);
            else
            {
                TryRender(block);
                Thread.Sleep(BlockMilliseconds);
            }

            if (Stopwatch.GetElapsedTime(lastSearch) < SearchInterval) continue;
            if (TryOpenDevice()) return;

            lastSearch = Stopwatch.GetTimestamp();
        }
    }

    private void Feed()
    {
        float* block = stackalloc float[BlockSamples];
        float target = MinQueuedBlocks;
        while (!isClosing)
        {
            int queued = SDL_GetAudioStreamQueued(stream) / (BlockSamples * sizeof(float));
            if (mixer.IsSilent && queued == 0)
            {
                SDL_PauseAudioStreamDevice(stream);
                wakeUp.WaitOne();
                SDL_ResumeAudioStreamDevice(stream);
                continue;
            }

            if (mixer.IsSilent || queued >= target)
            {
                Thread.Sleep(SleepMilliseconds);
                continue;
            }

            target = queued < AlmostEmpty ? Math.Min(target + 1, MaxQueuedBlocks) : Math.Max(target - BlocksLostEach, MinQueuedBlocks);
            if (TryRender(block)) SDL_PutAudioStreamData(stream, (nint)block, BlockSamples * sizeof(float));
            else Thread.Sleep(SleepMilliseconds);
        }
    }

    private bool TryRender(float* block)
    {
        try
        {
            mixer.Render(new Span<float>(block, BlockSamples));
            return true;
        }
        catch (Exception broken)
        {
            // All errors of a sound file are caught, such as missing access rights, because they would end the game on this thread.
            failure = broken;
            return false;
        }
    }
}
