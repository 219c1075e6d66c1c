namespace Cinderlot.Engine.Platform;

/// <summary>Keeps notifications in memory and raises them only while the game runs.</summary>
public sealed class NotificationCenter(TimeProvider time)
{
    private readonly List<SentNotification> scheduled = [];
    private readonly List<SentNotification> displayed = [];
    private int lastId;

    /// <summary>Raised on the main thread when a notification is due.</summary>
    public event Action<SentNotification>? Received;

    /// <summary>
    /// The notification with which the player opened the game. Always null, because notifications are raised only while the game runs.
    /// </summary>
    public SentNotification? OpenedBy => null;
    public IReadOnlyList<SentNotification> Scheduled => scheduled;
    public IReadOnlyList<SentNotification> Displayed => displayed;

    /// <summary>Schedules a notification and returns its id. It replaces a scheduled notification with the same id.</summary>
    public int Send(SystemNotification notification, string channel, int? id = null)
    {
        int sentId = id ?? lastId + 1;
        lastId = Math.Max(lastId, sentId);
        Cancel(sentId);
        scheduled.Add(new(sentId, channel, notification));
        scheduled.Sort((a, b) => a.Notification.FireTime.CompareTo(b.Notification.FireTime));
        return sentId;
    }

    public void Cancel(int id) => scheduled.RemoveAll(sent => sent.Id == id);

    public void CancelAll() => scheduled.Clear();

    public void DismissAll() => displayed.Clear();

    internal void Deliver()
    {
        if (scheduled.Count > 0 && scheduled[0].Notification.FireTime <= time.GetLocalNow().DateTime) Show(scheduled[0]);
    }

    private void Show(SentNotification due)
    {
        scheduled.Remove(due);
        displayed.Add(due);
        Log.Raise(Received, handler => handler(due));
    }
}
