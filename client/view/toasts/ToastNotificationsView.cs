using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.View;

/// <summary>Shows the toasts in their order, with enough time to read each.</summary>
public sealed class ToastNotificationsView : BaseBindableBehaviour
{
    private const float Delay = 0.8f;

    private readonly List<ToastNotification> pool = [];
    private ToastNotification toastNotification = null!;
    private int announced;

    [Inject]
    public void Initialize(IToastNotificationsViewModel viewModel, IReadOnlyNestedStateMachine windows)
    {
        Path = new ContinuesPath();
        viewModel.ToastAdded += Show;
        OnUnbind(() => viewModel.ToastAdded -= Show);

        // When a window opens or closes, hide the toasts that the player has had time to read, so that they do not cover the next window.
        windows.OnLayerChange += HideReadToasts;
        OnUnbind(() => windows.OnLayerChange -= HideReadToasts);

        void HideReadToasts(int fromLayer, int toLayer, Type toState) =>
            pool.FindAll(toast => !toast.IsFree).ForEach(toast => toast.HideIfRead());

        void Show(string text, object[] args)
        {
            ToastNotification toast = null!;
            int number = ++announced;
            Path.Add(() =>
            {
                toast = GetFreeToast();
                toast.Show(text, viewModel.ToastDone, args, ToastLook.Of(text), () => number == announced);
            }).Add(path => path.WaitPr(Delay + toast.ReadingTime));
        }
    }

    private ToastNotification GetFreeToast()
    {
        if (!pool.Exists(toast => toast.IsFree)) pool.Add(toastNotification.Copy(Transform));
        return pool.First(toast => toast.IsFree);
    }
}
