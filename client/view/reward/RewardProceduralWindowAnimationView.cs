namespace Brassfold.Cinderlot.View.Reward;

/// <summary>
/// Opens a reward window with an animation: the window grows and fades in while its cells appear one after another. It closes with a fade.
/// </summary>
public sealed class RewardProceduralWindowAnimationView : CustomBehaviour, IRewardShow
{
    private const float FadeSpeed = 0.5f;
    private const float IconFadeSpeed = 0.25f;
    private const float IconStagger = 0.04f;
    private const float MaxContentHeight = 1100;

    private static readonly Color UsualLight = Color.Parse("#FFAA46");

    private RectTransform frame = null!;
    private Transform[] contentParents = [];
    private ScrollView? scrollComponent = null;
    private Image[] overheatEffect = [];
    private bool isOpen;

    private CanvasGroup Group => Get<CanvasGroup>()!;

    public void ShowWindow(float startDelay = 0)
    {
        Transform[] icons = [.. contentParents.SelectMany(parent => parent.ActiveChilds()).Where(icon => icon.Exists())];
        float duration = FadeSpeed + IconStagger * icons.Length;

        if (scrollComponent is { Content: { } content } scroll)
        {
            scroll.Get<LayoutElement>()!.PreferredHeight = Math.Min(content.Rect.Height, MaxContentHeight);
            scroll.Vertical = content.Rect.Height > MaxContentHeight;
            scroll.VerticalNormalizedPosition = 1;
        }

        TakeWindowColor();
        isOpen = true;
        Get<Canvas>()!.Enabled = true;
        Group.ChangeState(true);
        Reveal(0);
        Path = new ContinuesPath().Wait(startDelay).Add(duration, progress => Reveal(progress * duration));

        void Reveal(float time)
        {
            Group.Alpha = Easings.CubicEaseOut(Mathf.Clamp01(time / FadeSpeed));
            frame.LocalScale = new(1, float.Lerp(0.7f, 1, Group.Alpha), 1);
            foreach (Image light in overheatEffect)
                light.Transform.Position = frame.PointToWorld(new(0, frame.Rect.Y + frame.Rect.Height, 0));
            foreach ((int index, Transform icon) in icons.Index())
                icon.Scale = Easings.QuarticEaseOut(Mathf.Clamp01((time - index * IconStagger) / IconFadeSpeed - 0.25f));
        }
    }

    public void HideWindow()
    {
        if (!isOpen) return;

        isOpen = false;
        Group.Interactable = false;
        Group.BlocksHits = false;
        Path = new ContinuesPath().Add(FadeSpeed / 2, progress => (Group.Alpha, Get<Canvas>()!.Enabled) = (1 - progress, progress < 1));
    }

    protected override void OnCreated() => Get<Canvas>()!.Enabled = false;

    private void TakeWindowColor()
    {
        Color color = RewardWindowColorRecivier.Take() ?? UsualLight;
        foreach (Image light in overheatEffect) light.Color = color;
    }
}
