namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>
/// The lesson of an animated window, on the same object. It waits until the window has opened, and leaves when that is locked.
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
