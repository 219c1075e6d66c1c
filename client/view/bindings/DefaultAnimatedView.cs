namespace Brassfold.Common.View.Bindings;

/// <summary>The events that a window raises when it opens, and when it becomes interactive or stops being interactive.</summary>
public interface IDefaultAnimatedView
{
    event Action OnWindowOpenStartAction;
    event Action OnWindowOpenCompleteAction;
    event Action<bool> SetInteractiveAction;
}

/// <summary>A window that fades in and out and, by default, also zooms. Its object must have a canvas.</summary>
public abstract class DefaultAnimatedView : InteractableView, IDefaultAnimatedView
{
    [SetByCode]
    private WindowAnimator windowAnimator = null!;

    public event Action? OnWindowOpenStartAction;

    public event Action? OnWindowOpenCompleteAction;

    /// <summary>Whether the window also zooms when it opens and closes. Full screens and some other windows only fade.</summary>
    protected virtual bool AnimateWithScale => true;

    private Canvas Canvas => Get<Canvas>()!;

    protected override void OnCreated()
    {
        Canvas.Enabled = false;
        windowAnimator = new WindowAnimator(Owner.GetOrAdd<CanvasGroup>(), Transform);
        windowAnimator.CloseInstant();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        windowAnimator.Service();
    }

    protected override void SetActive(bool value)
    {
        if (value) windowAnimator.WindowOpen(AnimateWithScale, OnWindowOpenStart, OnWindowOpenComplete);
        else windowAnimator.WindowClose(AnimateWithScale, OnWindowCloseStart, OnWindowCloseComplete);
    }

    protected virtual void OnWindowOpenStart()
    {
        Canvas.Enabled = true;
        OnWindowOpenStartAction?.Invoke();
    }

    protected virtual void OnWindowOpenComplete() => OnWindowOpenCompleteAction?.Invoke();

    protected virtual void OnWindowCloseStart()
    {
    }

    protected virtual void OnWindowCloseComplete() => Canvas.Enabled = false;
}

/// <summary>An animated window that gives other views access to its panel, so that a tutorial can highlight the panel.</summary>
public abstract class AnimatedPopupView : DefaultAnimatedView
{
    private RectTransform popupRectTransform = null!;

    public RectTransform PopupRectTransform => popupRectTransform;
}
