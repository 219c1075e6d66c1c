namespace Brassfold.Common.View.Bindings;

/// <summary>A window as a tutorial waits for it.</summary>
public interface IDefaultAnimatedView
{
    event Action OnWindowOpenStartAction;
    event Action OnWindowOpenCompleteAction;
    event Action<bool> SetInteractiveAction;
}

/// <summary>A window that fades and zooms in and out. It needs a canvas on its object.</summary>
public abstract class DefaultAnimatedView : InteractableView, IDefaultAnimatedView
{
    [SetByCode]
    private WindowAnimator windowAnimator = null!;

    public event Action? OnWindowOpenStartAction;

    public event Action? OnWindowOpenCompleteAction;

    /// <summary>False for a full screen, which only fades.</summary>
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

/// <summary>An animated window whose panel others may place.</summary>
public abstract class AnimatedPopupView : DefaultAnimatedView
{
    private RectTransform popupRectTransform = null!;

    public RectTransform PopupRectTransform => popupRectTransform;
}
