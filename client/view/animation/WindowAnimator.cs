namespace Brassfold.Common.View;

/// <summary>Opens and closes a window with a short fade and, optionally, a zoom. A new animation replaces an unfinished one.</summary>
public sealed class WindowAnimator(CanvasGroup canvasGroup, Transform transform)
{
    private const float Duration = 0.1f;
    private const float ClosedScale = 0.8f;

    private ContinuesPath path = new();

    public void WindowOpen(bool isScale, Action? before, Action? after) => WindowAnimation(isOpen: true, isScale, before, after);

    public void WindowClose(bool isScale, Action? before, Action? after) => WindowAnimation(isOpen: false, isScale, before, after);

    public void CloseInstant() => canvasGroup.ChangeState(false);

    public void Service() => path.Update();

    private void WindowAnimation(bool isOpen, bool isScale, Action? before, Action? after)
    {
        before?.Invoke();
        if (isOpen) canvasGroup.BlocksHits = true;
        else canvasGroup.Interactable = false;

        path = new ContinuesPath().AddInSight(Duration, Show).Add(Finish);

        void Show(float progress)
        {
            canvasGroup.Alpha = isOpen ? progress : 1 - progress;
            if (isScale) transform.Scale = float.Lerp(ClosedScale, 1, canvasGroup.Alpha);
        }

        void Finish()
        {
            canvasGroup.ChangeState(isOpen);
            after?.Invoke();
        }
    }
}

/// <summary>Contains a method that shows or hides a canvas group without an animation.</summary>
public static class Extentions
{
    public static void ChangeState(this CanvasGroup group, bool state)
    {
        group.Alpha = state ? 1 : 0;
        group.Interactable = state;
        group.BlocksHits = state;
    }
}
