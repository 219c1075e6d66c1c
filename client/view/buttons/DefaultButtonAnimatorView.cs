namespace Brassfold.Common.View;

/// <summary>Lets a button flash: a copy of its plate lies over it and fades.</summary>
public sealed class DefaultButtonAnimatorView : CustomBehaviour
{
    private const float FadeTime = 0.25f;

    private Image overlayImg = null!;
    private Image underlayImg = null!;

    public void StartAnim()
    {
        (overlayImg.Sprite, overlayImg.Enabled) = (underlayImg.Sprite, true);
        Path = new ContinuesPath()
            .Add(FadeTime, progress => overlayImg.Color = overlayImg.Color with { A = 1 - progress })
            .Add(() => { overlayImg.Enabled = false; });
    }
}
