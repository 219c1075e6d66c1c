namespace Brassfold.Common.View;

/// <summary>A sound that an animation plays at a certain time.</summary>
public sealed class SoundFromAnimator : CustomBehaviour
{
    public string Sound { get; set; } = "";

    public void Play() => PlaySound(Sound);
}
