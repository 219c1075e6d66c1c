namespace Cinderlot.Engine.Audio;

/// <summary>A sound that is playing. It can start with a delay, fade in and out, and play slightly faster or slower.</summary>
internal sealed class Voice(SoundEvent sound, ISoundSource source, float speed, float delay, float fadeIn) : IDisposable
{
    private int waiting = (int)(delay * Mixer.Rate);
    private float level = fadeIn > 0 ? 0 : 1;
    private float slope = fadeIn > 0 ? 1 / (fadeIn * Mixer.Rate) : 0;
    private float between = 1;
    private long played;
    private (float Left, float Right) last;
    private (float Left, float Right) next;

    public SoundEvent Sound => sound;
    public bool IsFadingOut => slope < 0;
    public bool IsOver { get; private set; }
    public float SecondsLeft => (source.Length - played) / (speed * Mixer.Rate);

    public void FadeOut(float seconds) => slope = -1 / (seconds * Mixer.Rate);

    /// <summary>Adds this sound to a block of stereo samples. Its volume changes evenly between the two values.</summary>
    public void MixInto(Span<float> samples, float gainBefore, float gainAfter)
    {
        for (int i = 0; i < samples.Length && !IsOver; i += 2)
        {
            if (waiting-- > 0) continue;
            waiting = 0;
            for (; between >= 1; between--)
            {
                last = next;
                played++;
                IsOver |= !source.TryRead(out next.Left, out next.Right);
            }

            level = Math.Min(1, level + slope);
            IsOver |= level <= 0;
            float gain = Math.Max(0, level) * sound.Volume * float.Lerp(gainBefore, gainAfter, (float)i / samples.Length);
            samples[i] += float.Lerp(last.Left, next.Left, between) * gain;
            samples[i + 1] += float.Lerp(last.Right, next.Right, between) * gain;
            between += speed;
        }
    }

    public void Dispose() => source.Dispose();
}
