namespace Brassfold.Common.View;

/// <summary>A sound that an animation raises at a moment of its own.</summary>
public sealed class SoundFromAnimator : CustomBehaviour
{
    public string Sound { get; set; } = "";

    public void Play() => PlaySound(Sound);
}
