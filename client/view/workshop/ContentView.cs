namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>A page of the workshop, which slides in from one side of the frame and back.</summary>
public abstract class ContentView : InteractableView, IDefaultAnimatedView
{
    private const float SlideDuration = 0.25f;

    public event Action? OnWindowOpenStartAction;

    public event Action? OnWindowOpenCompleteAction;

    /// <summary>The position of the hidden page, in widths of the frame. -1 is to the left of the frame, and 1 to its right.</summary>
    protected abstract float HiddenPosition { get; }

    private float Position
    {
        get => RectTransform.AnchorMin.X;
        set => (RectTransform.AnchorMin, RectTransform.AnchorMax) = (new(value, 0), new(value + 1, 1));
    }

    /// <summary>Moves the page to its final position immediately.</summary>
    public void SkipOpenAnimation()
    {
        Path = null;
        Position = 0;
        OnWindowOpenCompleteAction?.Invoke();
    }

    protected override void OnStarted()
    {
        Position = HiddenPosition;
        base.OnStarted();
    }

    protected override void SetActive(bool value)
    {
        float from = Position;
        float to = value ? 0 : HiddenPosition;
        Path = new ContinuesPath().Add(SlideDuration, progress => Position = float.Lerp(from, to, Easings.QuadraticEaseInOut(progress)));
        if (!value)
        {
            Path.Add(() => Get<Canvas>()!.Enabled = false);
            return;
        }

        Get<Canvas>()!.Enabled = true;
        OnWindowOpenStartAction?.Invoke();
        Path.Add(() => OnWindowOpenCompleteAction?.Invoke());
    }

    /// <summary>Enables or disables the controls of the page. They are disabled while the page slides away.</summary>
    protected override void SetInteractive(bool value)
    {
        base.SetInteractive(value);
        Owner.GetOrAdd<CanvasGroup>().Interactable = value;
    }
}
