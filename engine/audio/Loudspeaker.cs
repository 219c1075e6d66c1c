using Cinderlot.Engine.Platform;
using SDL;
using static SDL.SDL3;

namespace Cinderlot.Engine.Audio;

/// <summary>Plays the sound events of a content folder on the machine's sound device; without one the game is merely silent.</summary>
public sealed unsafe class Loudspeaker : IAudio, IDisposable
{
    private const int BlockSamples = 2 * Mixer.Rate / 100;

    // Enough to bridge a busy machine, little enough for a click to sound at once.
    private const int QueuedBlocks = 6;
    private const int NapMilliseconds = 20;

    private readonly Mixer mixer;
    private readonly SDL_AudioStream* stream;
    private readonly Thread? feeder;
    private volatile bool isClosing;
    private volatile Exception? failure;

    public Loudspeaker(string contentFolder)
    {
        string folder = Path.Combine(contentFolder, "sound");
        var events = new SoundEvents(File.ReadLines(Path.Combine(folder, "events.txt")));
        mixer = new Mixer(events, (file, loops) => new VorbisSource(Path.Combine(folder, file), loops), Random.Shared);

        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Mixer.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream is null)
        {
            failure = new IOException($"There is no sound device: {SDL_GetError()}");
            return;
        }

        SDL_ResumeAudioStreamDevice(stream);
        feeder = new Thread(Feed) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        feeder.Start();
    }

    /// <summary>True also without a device: nothing is wrong with posting events then.</summary>
    public bool IsInitialized => true;

    public void PostEvent(string name, SceneObject? emitter)
    {
        // The sound's thread has no stage whose log it could write to.
        if (Interlocked.Exchange(ref failure, null) is { } untold) Log.Warning(untold.Message);
        if (feeder is not null) mixer.PostEvent(name, emitter);
    }

    public void SetParameter(string name, float value) => mixer.SetParameter(name, value);

    public void Dispose()
    {
        isClosing = true;
        feeder?.Join();
        mixer.Dispose();
        if (stream is not null) SDL_DestroyAudioStream(stream);
    }

    private void Feed()
    {
        float* block = stackalloc float[BlockSamples];
        while (!isClosing)
        {
            if (SDL_GetAudioStreamQueued(stream) >= QueuedBlocks * BlockSamples * sizeof(float))
            {
                Thread.Sleep(NapMilliseconds);
                continue;
            }

            try
            {
                mixer.Render(new Span<float>(block, BlockSamples));
                SDL_PutAudioStreamData(stream, (nint)block, BlockSamples * sizeof(float));
            }
            catch (Exception broken) when (broken is IOException or InvalidDataException or ArgumentException)
            {
                failure = broken;
                Thread.Sleep(NapMilliseconds);
            }
        }
    }
}
