using System.Numerics;

namespace Brassfold.Cinderlot.View;

/// <summary>One toast: it pops up, slides down and fades, all within a second.</summary>
public sealed class ToastNotification : BaseBindableBehaviour
{
    private const float Duration = 1;
    private const float PopDuration = 0.2f;
    private const float PopDepth = 0.3f;
    private const float FadeDuration = 0.5f;
    private const float Slide = 200;

    private Image plate = null!;
    private Image icon = null!;
    private TextLabel messageText = null!;

    public bool IsFree => !Owner.Active;

    public void Show(string text, Action onDone, object[]? args, ToastLook look)
    {
        Owner.SetActive(true);
        (plate.Sprite, icon.Sprite) = (Helper.GetSprite($"kit/toast_{look.Kind}"), Helper.GetSprite($"shaded/{look.Icon}"));
        icon.Color = Stage.Resources.Content.Styles.Color($"{look.Kind}Text");
        BindLocalized(() => messageText.Text = Localization.GetText(text, args));
        Animate(0);
        Path = new ContinuesPath().Add(Duration, Animate).Add(Finish);

        void Finish()
        {
            Unbind();
            Owner.SetActive(false);
            onDone();
        }
    }

    private void Animate(float time)
    {
        Transform.Shift = new Vector2(0, Slide * Easings.QuadraticEaseIn(Mathf.Clamp01((time - PopDuration) / (Duration - PopDuration))));
        Transform.Scale = Easings.BackEaseOut(1 - PopDepth + PopDepth * Mathf.Clamp01(time / PopDuration));
        Owner.GetOrAdd<CanvasGroup>().Alpha = Mathf.Clamp01((Duration - time) / FadeDuration);
    }
}
