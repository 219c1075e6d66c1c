namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>
/// The base class of the tutorials in animated windows. It must be on the same object as the window. It waits until the window is open, and
/// pauses while the window is disabled.
/// </summary>
public abstract class CanvasTutorialProviderView : TutorialProviderView
{
    private bool isOpening;
    private bool isLocked;

    protected override bool IsScreenReady => !isOpening && !isLocked && base.IsScreenReady;

    protected override void OnCreated()
    {
        IDefaultAnimatedView window = Get<IDefaultAnimatedView>()!;
        window.OnWindowOpenStartAction += () => isOpening = true;
        window.OnWindowOpenCompleteAction += () => isOpening = false;
        window.SetInteractiveAction += SetInteractive;
    }

    private void SetInteractive(bool value)
    {
        isLocked = !value;
        if (isLocked) TutorialViewModel?.ResetInfo();
    }
}
