using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.ViewModel.ToastNotifications;

public delegate void ToastAddedDelegate(string lkey, object[] args);

/// <summary>The toasts as the view plays them.</summary>
public interface IToastNotificationsViewModel
{
    ToastAddedDelegate? ToastAdded { get; set; }

    void ToastDone();
}

/// <summary>The toasts as other view-models raise them.</summary>
public interface IToastNotificationsViewModelInternal
{
    /// <summary>Raises nothing while the same caller's same words are waiting or playing.</summary>
    void AddNotStackableToast(string lkey, object callingObject, params object[] args);

    void AddToast(string lkey, int id = 0, params object[] args);
}

/// <summary>Announces short messages that fade by themselves, and remembers whose are still on screen.</summary>
public sealed class ToastNotificationsViewModel : IToastNotificationsViewModel, IToastNotificationsViewModelInternal
{
    private readonly Queue<int> toastIds = [];

    public ToastNotificationsViewModel(ICommonToastReceiver receiver) =>
        receiver.OnReceivedMessage += (key, args) => AddToast(key, 0, args);

    public ToastAddedDelegate? ToastAdded { get; set; }

    public void AddToast(string lkey, int id = 0, params object[] args)
    {
        // Nobody would finish a toast that nobody plays, and its caller could never raise another.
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
