using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.ViewModel.ToastNotifications;

public delegate void ToastAddedDelegate(string lkey, object[] args);

/// <summary>Notifies the view of new toasts, which are short messages.</summary>
public interface IToastNotificationsViewModel
{
    ToastAddedDelegate? ToastAdded { get; set; }

    void ToastDone();
}

/// <summary>Lets other view-models show toasts, which are short messages.</summary>
public interface IToastNotificationsViewModelInternal
{
    /// <summary>Shows a toast, unless the same caller's toast with the same text key is still waiting or visible.</summary>
    void AddNotStackableToast(string lkey, object callingObject, params object[] args);

    void AddToast(string lkey, int id = 0, params object[] args);
}

/// <summary>Passes toasts to the view, and remembers which ones are still waiting or visible.</summary>
public sealed class ToastNotificationsViewModel : IToastNotificationsViewModel, IToastNotificationsViewModelInternal
{
    private readonly Queue<int> toastIds = [];

    public ToastNotificationsViewModel(ICommonToastReceiver receiver) =>
        receiver.OnReceivedMessage += (key, args) => AddToast(key, 0, args);

    public ToastAddedDelegate? ToastAdded { get; set; }

    public void AddToast(string lkey, int id = 0, params object[] args)
    {
        // Ignore toasts while no view shows them. Otherwise, the toast would never end, and its caller could not show it again.
        if (ToastAdded is null) return;

        toastIds.Enqueue(id);
        ToastAdded(lkey, args);
    }

    public void AddNotStackableToast(string lkey, object callingObject, params object[] args)
    {
        int id = HashCode.Combine(RuntimeHelpers.GetHashCode(callingObject), lkey);
        if (!toastIds.Contains(id)) AddToast(lkey, id, args);
    }

    public void ToastDone() => toastIds.TryDequeue(out _);
}
