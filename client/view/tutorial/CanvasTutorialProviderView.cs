namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>The tutorial view of an animated window on the same object: it holds its areas back while the controls still move.</summary>
public abstract class CanvasTutorialProviderView : TutorialProviderView
{
    private bool isOpening;
    private Action? pending;

    protected override Camera MainCamera => Get<Canvas>()!.Camera;

    protected override void OnCreated()
    {
        IDefaultAnimatedView window = Get<IDefaultAnimatedView>()!;
        window.OnWindowOpenStartAction += () => isOpening = true;
        window.OnWindowOpenCompleteAction += SendPending;
        window.SetInteractiveAction += SetInteractive;
    }

    protected override void SendInfo(float messagePosition, Action? onClick, params AreaView[] areas)
    {
        pending = isOpening ? () => base.SendInfo(messagePosition, onClick, areas) : null;
        if (isOpening) base.SendInfo(messagePosition, onClick: () => { });
        else base.SendInfo(messagePosition, onClick, areas);
    }

    private void SendPending()
    {
        (Action? send, pending, isOpening) = (pending, null, false);
        send?.Invoke();
    }

    private void SetInteractive(bool value)
    {
        if (value) return;

        pending = null;
        TutorialViewModel?.ResetInfo();
    }
}
