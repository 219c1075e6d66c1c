using System.Collections.Concurrent;
using Cinderlot.Engine.Platform;

namespace Cinderlot.Engine.Audio;

/// <summary>
/// Converts sound events to stereo samples. The game's thread posts the events and sets the volume. The sound thread renders the samples.
/// </summary>
internal sealed class Mixer(SoundEvents events, Func<string, bool, ISoundSource> open, Random random) : IAudio, IDisposable
{
    public const int Rate = 48_000;

    private const float Ceiling = 0.891f;
    private const float LimiterRecoverySeconds = 0.2f;
    private const float DuckSeconds = 0.08f;
    private const float UnduckSeconds = 0.6f;
    private const float MuteSeconds = 0.2f;

    /// <summary>The length of the echo at the end of a musical phrase, during which the next music may already start.</summary>
    private const float PhraseTailSeconds = 1;

    private const float SecondsUntilRetry = 1;
    private const string BattleMusic = "play_music_combat";

    private readonly ConcurrentQueue<SoundEvent> posted = new();
    private readonly HashSet<string> reportedUnknown = [];
    private readonly Dictionary<SoundEvent, (double Time, int File)> lastStarts = new(ReferenceEqualityComparer.Instance);
    private readonly List<Voice> voices = [];
    private volatile float musicVolume = 1;
    private volatile float effectVolume = 1;
    private volatile bool isMuted;
    private volatile float fadeLevel = 1;
    private (float Music, float Phrases, float Effects) gains = (1, 1, 1);
    private (SoundEvent Sound, double Due)? missingMusic;
    private double time;
    private float duck;
    private float deepestDuck;
    private float limit = 1;

    public bool IsInitialized => true;

    /// <summary>Whether the sound has faded out completely, so that no samples need to be rendered.</summary>
    public bool IsSilent => isMuted && fadeLevel == 0;

    /// <summary>
    /// Fades all sound out, or fades it in again where it stopped. While the sound is muted, events only change music and looping sounds,
    /// such as engines.
    /// </summary>
    public void Mute(bool isMuted) => this.isMuted = isMuted;

    public void PostEvent(string name, SceneObject? emitter)
    {
        if (events.Find(name) is { } sound)
        {
            if (!isMuted || sound.Family.Loops || sound.IsMusic) posted.Enqueue(sound);
        }
        else if (reportedUnknown.Add(name)) Log.Warning($"There is no sound event \"{name}\"");
    }

    public void SetParameter(string name, float value)
    {
        // The volume is the square of the slider's value, because it then seems to change evenly.
        float share = Math.Clamp(value / 100, 0, 1);
        if (name == "music_volume") musicVolume = share * share;
        if (name == "sfx_volume") effectVolume = share * share;
    }

    /// <summary>Fills a short block with alternating left and right samples.</summary>
    public void Render(Span<float> samples)
    {
        while (posted.TryDequeue(out SoundEvent? sound)) Start(sound);
        if (missingMusic is var (music, due) && time >= due) Start(music);

        float seconds = samples.Length / 2f / Rate;
        (float Music, float Phrases, float Effects) before = gains;
        gains = (musicVolume * MathF.Pow(10, -Duck(seconds) / 20), musicVolume, effectVolume);

        samples.Clear();
        for (int i = voices.Count - 1; i >= 0; i--) Mix(voices[i], samples, before);

        Limit(samples);
        Fade(samples);
        time += seconds;
    }

    public void Dispose() => voices.ForEach(voice => voice.Dispose());

    /// <summary>Adds a voice to the block, and removes the voice when it has ended.</summary>
    private void Mix(Voice voice, Span<float> samples, (float Music, float Phrases, float Effects) before)
    {
        bool isPlaying = false;
        try
        {
            // Only looping music becomes quieter while other sounds play. Short musical phrases keep their volume, because they are as
            // important as the other sounds.
            if (!voice.Sound.IsMusic) voice.MixInto(samples, before.Effects, gains.Effects);
            else if (voice.Sound.Family.Loops) voice.MixInto(samples, before.Music, gains.Music);
            else voice.MixInto(samples, before.Phrases, gains.Phrases);
            isPlaying = !voice.IsOver;
        }
        finally
        {
            // A voice whose file is damaged is also removed. Otherwise, it would cause an error in every block, and all sound would stop.
            if (!isPlaying)
            {
                voices.Remove(voice);
                voice.Dispose();
            }
        }
    }

    private void Start(SoundEvent sound)
    {
        if (sound.IsMusic) missingMusic = null;

        List<Voice> family = voices.FindAll(voice => voice.Sound.Family == sound.Family && !voice.IsFadingOut);
        if (sound.Files is []) family.ForEach(voice => voice.FadeOut(sound.IsMusic ? 1.2f : 0.4f));
        else if (sound.Family.Loops) ChangeLoop(sound, family);
        else if (!lastStarts.TryGetValue(sound, out var last) || time - last.Time >= sound.Family.Gap) PlayOnce(sound, family);
    }

    private void ChangeLoop(SoundEvent sound, List<Voice> playing)
    {
        if (playing.Exists(voice => ReferenceEquals(voice.Sound, sound))) return;
        Voice? phrase = voices.Find(voice => voice.Sound is { IsMusic: true, Family.Loops: false } && !voice.IsFadingOut);
        (float fadeOut, float delay, float fadeIn) =
            !sound.IsMusic ? (0.25f, 0, 0.25f)
            : sound.Pattern == BattleMusic ? (0.4f, 0, 0)
            : phrase is not null ? (0.3f, Math.Max(0, phrase.SecondsLeft - PhraseTailSeconds), 0.3f)
            : (1.2f, playing.Count > 0 ? 0.4f : 0, 0.3f);
        playing.ForEach(voice => voice.FadeOut(fadeOut));
        if (sound.Pattern == BattleMusic) phrase?.FadeOut(fadeOut);
        try
        {
            Add(sound, speed: 1, delay, fadeIn);
        }
        catch when (sound.IsMusic)
        {
            // Another program may have locked the file for a moment. The next music event may come much later, so this one is repeated.
            missingMusic = (sound, time + SecondsUntilRetry);
            throw;
        }
    }

    private void PlayOnce(SoundEvent sound, List<Voice> playing)
    {
        if (playing.Count >= sound.Family.Voices) playing[0].FadeOut(0.03f);
        if (sound.IsMusic)
            voices.FindAll(voice => voice.Sound is { IsMusic: true, Family.Loops: true }).ForEach(voice => voice.FadeOut(0.3f));

        // Frequent sounds are played at slightly different speeds, so that they never sound exactly the same.
        float speed = sound.Family.Name is "interface" or "impact" ? float.Lerp(0.97f, 1.03f, random.NextSingle()) : 1;
        Add(sound, speed, delay: 0, fadeIn: 0);
    }

    private void Add(SoundEvent sound, float speed, float delay, float fadeIn)
    {
        int count = sound.Files.Length;
        int file = count > 1 && lastStarts.TryGetValue(sound, out var last)
            ? (last.File + random.Next(1, count)) % count
            : random.Next(count);
        lastStarts[sound] = (time, file);
        voices.Add(new Voice(sound, open(sound.Files[file], sound.Family.Loops), speed, delay, fadeIn));
    }

    /// <summary>
    /// Returns by how many decibels music is lowered at the end of this block. If several voices lower the music, only the largest value
    /// applies.
    /// </summary>
    private float Duck(float seconds)
    {
        float target = 0;
        foreach (Voice voice in voices) target = Math.Max(target, voice.Sound.Family.Duck);
        if (target >= duck) deepestDuck = target;

        duck = target > duck
            ? Math.Min(target, duck + deepestDuck * seconds / DuckSeconds)
            : Math.Max(target, duck - deepestDuck * seconds / UnduckSeconds);
        return duck;
    }

    private void Limit(Span<float> samples)
    {
        for (int i = 0; i < samples.Length; i += 2)
        {
            float peak = Math.Max(Math.Abs(samples[i]), Math.Abs(samples[i + 1]));
            limit = Math.Min(Math.Min(1, limit + 1 / (LimiterRecoverySeconds * Rate)), Ceiling / peak);
            samples[i] *= limit;
            samples[i + 1] *= limit;
        }
    }

    private void Fade(Span<float> samples)
    {
        if (!isMuted && fadeLevel == 1) return;

        float level = fadeLevel;
        float step = (isMuted ? -1 : 1) / (MuteSeconds * Rate);
        for (int i = 0; i < samples.Length; i += 2)
        {
            level = Math.Clamp(level + step, 0, 1);
            samples[i] *= level;
            samples[i + 1] *= level;
        }

        fadeLevel = level;
    }
}
