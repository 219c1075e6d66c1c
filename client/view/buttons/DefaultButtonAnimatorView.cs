namespace Brassfold.Common.View;

/// <summary>Makes the button on the same object flash. A white copy of its background covers it and fades out.</summary>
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

    // Created at the first click, because most buttons are never clicked.
    private Image CreateOverlay()
    {
        Image overlay = SceneObject.WithRect("flash", Transform).Add<Image>();
        overlay.Owner.Add<LayoutElement>().IgnoreLayout = true;
        overlay.RectTransform.Stretch();
        overlay.Material = new Material(Shader.White);
        return overlay;
    }
}
