namespace Brassfold.Common.View;

/// <summary>Lets the button beside it flash: a white copy of its plate lies over it and fades.</summary>
public sealed class DefaultButtonAnimatorView : CustomBehaviour
{
    private const float FadeTime = 0.25f;
    private const float Strength = 0.35f;

    [SetByCode]
    private Image? overlayImg;

    public void StartAnim()
    {
        Image overlay = overlayImg ??= CreateOverlay();
        overlay.Sprite = Get<Button>()!.NormalSprite;
        overlay.Enabled = true;
        Fade(0);
        Path = new ContinuesPath().Add(FadeTime, Fade).Add(Stop);

        void Fade(float progress) => overlay.Color = Color.White.WithAlpha(Strength * (1 - progress));
    }

    protected override void OnHidden() => Stop();

    private void Stop()
    {
        Path = null;
        overlayImg?.Enabled = false;
    }

    // Made at the first click, since most buttons of a scene are never clicked.
    private Image CreateOverlay()
    {
        Image overlay = SceneObject.WithRect("flash", Transform).Add<Image>();
        overlay.Owner.Add<LayoutElement>().IgnoreLayout = true;
        overlay.RectTransform.Stretch();
        overlay.Material = new Material(Shader.White);
        return overlay;
    }
}
