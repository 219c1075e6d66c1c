using System.Numerics;

namespace Brassfold.Cinderlot.View;

/// <summary>
/// A toast that remains until the player has had time to read it, and then slides down and fades out. Near the title of a window, it moves
/// up instead, so that it does not cover the title.
/// </summary>
public sealed class ToastNotification : BaseBindableBehaviour
{
    private const float Duration = 1;
    private const float PopDuration = 0.2f;
    private const float PopDepth = 0.3f;
    private const float FadeDuration = 0.5f;
    private const float Slide = 200;
    private const float GapToTitle = 16;

    // The number of characters that the player can read while the toast is still moving. Only longer texts need additional time.
    private const int ShortText = 12;
    private const float TimePerLetter = 0.035f;
    private const float MaxReadingTime = 1.5f;

    /// <summary>
    /// The additional seconds for which a toast remains visible if no other toast is waiting, because the player may have to find it first.
    /// </summary>
    private const float Rest = 1.5f;

    /// <summary>
    /// The part of <see cref="Rest"/> that the player needs to find the toast, in seconds. After this time and the
    /// <see cref="ReadingTime"/>, the toast can be hidden early.
    /// </summary>
    private const float Glance = 0.8f;

    private Image plate = null!;
    private Image icon = null!;
    private TextLabel messageText = null!;

    [SetByCode]
    private Action done = null!;

    private float rise;
    private float wantedRise;
    private float slide;
    private float time;
    private double nextLook;
    private bool isRead;

    public bool IsFree => !Owner.Active;

    /// <summary>The additional time for reading a long text, in seconds.</summary>
    public float ReadingTime { get; private set; }

    /// <param name="isLast">Returns whether no other toast is waiting.</param>
    public void Show(string text, Action onDone, object[]? args, ToastLook look, Func<bool> isLast)
    {
        Transform.MoveLast();
        Owner.SetActive(true);
        plate.Sprite = Helper.GetSprite($"kit/toast_{look.Kind}");
        icon.Sprite = Helper.GetSprite($"shaded/{look.Icon}");
        icon.Color = Stage.Resources.Content.Styles.Color($"{look.Kind}Text");
        rise = wantedRise = look.Rise;
        slide = Slide;
        isRead = false;
        BindWithoutArgument(Localization.Language, () => messageText.Text = GetMessage(text, args), cached: false);
        Animate(0);
        KeepOffTitle();
        rise = wantedRise;
        ReadingTime = Math.Clamp((messageText.Text.Length - ShortText) * TimePerLetter, 0, MaxReadingTime);
        done = onDone;
        Path = new ContinuesPath()
            .Add(PopDuration, progress => Animate(progress * PopDuration))
            .Add(path => path.WaitPr(isLast() ? ReadingTime + Glance : ReadingTime))
            .Add(() => isRead = true)
            .Add(path => path.WaitPr(isLast() ? Rest - Glance : 0));
        SlideAway(Path);
    }

    /// <summary>Hides the toast early if the player has had time to read it.</summary>
    public void HideIfRead()
    {
        if (isRead) SlideAway(Path = new ContinuesPath());
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (time > PopDuration) return;

        // Check regularly whether the toast covers a title, because a window may have opened behind it.
        if (Time.Now >= nextLook) KeepOffTitle();
        if (rise == wantedRise) return;
        rise = Math.Abs(wantedRise - rise) < 1 ? wantedRise : float.Lerp(rise, wantedRise, Math.Min(1, Time.Delta * 15));
        Animate(time);
    }

    /// <summary>
    /// Returns the key if the text has other placeholders than the game has arguments. An exception would repeat in each frame, and no
    /// further toast would appear.
    /// </summary>
    private string GetMessage(string key, object[]? args)
    {
        try
        {
            return Localization.GetText(key, args);
        }
        catch (LocaleFormatException failure)
        {
            Log.Warning(failure.Message);
            return $"#{key}#";
        }
    }

    private void KeepOffTitle()
    {
        nextLook = Time.Now + 0.1f;
        float height = RectTransform.Rect.Height;
        float foot = RectTransform.LocalPosition.Y - RectTransform.Pivot.Y * height + wantedRise;
        foreach ((Graphic words, _) in Stage.FindDetails())
        {
            if (words.Get<WindowTitle>() is not { } title) continue;

            // When the toast disappears, it slides down and is still readable during the first half of this movement. It must not cover a
            // title there, either.
            Rect bar = title.Bar.RectIn(Transform.Parent);
            if (bar.Max.Y < foot - Slide / 2 || bar.Y > foot + height + GapToTitle) continue;
            wantedRise += Math.Max(0, bar.Max.Y + GapToTitle - foot);
            slide = -Slide;
        }
    }

    private void SlideAway(ContinuesPath path) => path
        .Add(() => isRead = false)
        .Add(Duration - PopDuration, progress => Animate(PopDuration + progress * (Duration - PopDuration)))
        .Add(() =>
        {
            Unbind();
            Owner.SetActive(false);
            done();
        });

    private void Animate(float newTime)
    {
        time = newTime;
        float sliding = Mathf.Clamp01((time - PopDuration) / (Duration - PopDuration));
        Transform.Shift = new Vector2(0, slide * Easings.QuadraticEaseIn(sliding) - rise);
        Transform.Scale = Easings.BackEaseOut(1 - PopDepth + PopDepth * Mathf.Clamp01(time / PopDuration));
        Owner.GetOrAdd<CanvasGroup>().Alpha = Mathf.Clamp01((Duration - time) / FadeDuration);
    }
}
