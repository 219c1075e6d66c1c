namespace Cinderlot.Engine.Platform;

/// <summary>A group of notifications that the user can turn on and off in the system's settings.</summary>
public sealed record SystemNotificationChannel(string Id, string Name, string Description)
{
    public int Importance { get; init; }
    public bool ShowsBadge { get; init; }
    public bool Vibrates { get; init; }
    public int LockScreenVisibility { get; init; }
}

/// <summary>A notification that the system shows at a given local time. The number is shown as a badge; -1 means no badge.</summary>
public sealed record SystemNotification(string? Title, string? Text, DateTime FireTime)
{
    public string? SmallIcon { get; init; }
    public string? LargeIcon { get; init; }
    public int Number { get; init; } = -1;
}

/// <summary>A sent notification with its id and channel.</summary>
public sealed record SentNotification(int Id, string Channel, SystemNotification Notification);

/// <summary>The system's service for local notifications.</summary>
public interface INotificationCenter
{
    /// <summary>Raised on the main thread when a notification is due while the game runs.</summary>
    event Action<SentNotification>? Received;

    /// <summary>The notification with which the user opened the game, if any.</summary>
    SentNotification? OpenedBy { get; }

    void RegisterChannel(SystemNotificationChannel channel);

    /// <summary>Schedules a notification and returns its id. It replaces an earlier notification with the same id.</summary>
    int Send(SystemNotification notification, string channel, int? id = null);

    void Cancel(int id);

    void CancelAll();

    void Dismiss(int id);

    void DismissAll();
}
