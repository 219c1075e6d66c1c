namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>A page of the workshop. It slides in from its side of the frame, and back there.</summary>
public abstract class ContentView : InteractableView, IDefaultAnimatedView
{
    private const float SlideDuration = 0.25f;

    public event Action? OnWindowOpenStartAction;

    public event Action? OnWindowOpenCompleteAction;

    /// <summary>Where the page waits, in widths of the frame: -1 lies left of it, 1 right.</summary>
    protected abstract float HiddenPlace { get; }

    private float Place
    {
        get => RectTransform.AnchorMin.X;
        set => (RectTransform.AnchorMin, RectTransform.AnchorMax) = (new(value, 0), new(value + 1, 1));
    }

    /// <summary>Ends a slide into the frame at once.</summary>
    public void SkipOpenAnimation()
    {
        Path = null;
        Place = 0;
        OnWindowOpenCompleteAction?.Invoke();
    }

    protected override void OnStarted()
    {
        Place = HiddenPlace;
        base.OnStarted();
    }

    protected override void SetActive(bool value)
    {
        float from = Place;
        float to = value ? 0 : HiddenPlace;
        Path = new ContinuesPath().Add(SlideDuration, progress => Place = float.Lerp(from, to, Easings.QuadraticEaseInOut(progress)));
        if (!value)
        {
            Path.Add(() => Get<Canvas>()!.Enabled = false);
            return;
        }

        Get<Canvas>()!.Enabled = true;
        OnWindowOpenStartAction?.Invoke();
        Path.Add(() => OnWindowOpenCompleteAction?.Invoke());
    }

    /// <summary>A page that slides away takes no more taps.</summary>
    protected override void SetInteractive(bool value)
    {
        base.SetInteractive(value);
        Owner.GetOrAdd<CanvasGroup>().Interactable = value;
    }
}
