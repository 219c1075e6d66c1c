using System.Numerics;

namespace Brassfold.Cinderlot.View;

/// <summary>One toast: it pops up, stands until it can have been read, slides down and fades.</summary>
public sealed class ToastNotification : BaseBindableBehaviour
{
    private const float Duration = 1;
    private const float PopDuration = 0.2f;
    private const float PopDepth = 0.3f;
    private const float FadeDuration = 0.5f;
    private const float Slide = 200;

    // Two words are read while it moves.
    private const int ShortText = 12;
    private const float TimePerLetter = 0.035f;
    private const float LongestStand = 1.5f;

    private Image plate = null!;
    private Image icon = null!;
    private TextLabel messageText = null!;

    public bool IsFree => !Owner.Active;

    /// <summary>How much longer than a second it takes.</summary>
    public float Stand { get; private set; }

    public void Show(string text, Action onDone, object[]? args, ToastLook look)
    {
        Owner.SetActive(true);
        (plate.Sprite, icon.Sprite) = (Helper.GetSprite($"kit/toast_{look.Kind}"), Helper.GetSprite($"shaded/{look.Icon}"));
        icon.Color = Stage.Resources.Content.Styles.Color($"{look.Kind}Text");
        BindLocalized(() => messageText.Text = Localization.GetText(text, args));
        Animate(0);
        Stand = Math.Clamp((messageText.Text.Length - ShortText) * TimePerLetter, 0, LongestStand);
        Path = new ContinuesPath().Add(Duration + Stand, progress => AnimateAt(progress * (Duration + Stand))).Add(Finish);

        void Finish()
        {
            Unbind();
            Owner.SetActive(false);
            onDone();
        }
    }

    private void AnimateAt(float passed) => Animate(passed < PopDuration ? passed : Math.Max(PopDuration, passed - Stand));

    private void Animate(float time)
    {
        Transform.Shift = new Vector2(0, Slide * Easings.QuadraticEaseIn(Mathf.Clamp01((time - PopDuration) / (Duration - PopDuration))));
        Transform.Scale = Easings.BackEaseOut(1 - PopDepth + PopDepth * Mathf.Clamp01(time / PopDuration));
        Owner.GetOrAdd<CanvasGroup>().Alpha = Mathf.Clamp01((Duration - time) / FadeDuration);
    }
}
