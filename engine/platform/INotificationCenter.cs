namespace Cinderlot.Engine.Platform;

/// <summary>A group of notifications that the user can switch in the system's settings.</summary>
public sealed record SystemNotificationChannel(string Id, string Name, string Description)
{
    public int Importance { get; init; }
    public bool ShowsBadge { get; init; }
    public bool Vibrates { get; init; }
    public int LockScreenVisibility { get; init; }
}

/// <summary>What the system shows at a local time; a number of -1 means no badge.</summary>
public sealed record SystemNotification(string? Title, string? Text, DateTime FireTime)
{
    public string? SmallIcon { get; init; }
    public string? LargeIcon { get; init; }
    public int Number { get; init; } = -1;
}

/// <summary>A notification with the id and the channel under which it was sent.</summary>
public sealed record SentNotification(int Id, string Channel, SystemNotification Notification);

/// <summary>The system's service for local notifications.</summary>
public interface INotificationCenter
{
    /// <summary>Raised on the main thread when a notification falls due while the game runs.</summary>
    event Action<SentNotification>? Received;

    /// <summary>The notification whose tap opened the game.</summary>
    SentNotification? OpenedBy { get; }

    void RegisterChannel(SystemNotificationChannel channel);

    /// <summary>Schedules a notification, in place of another one with this id, and returns its id.</summary>
    int Send(SystemNotification notification, string channel, int? id = null);

    void Cancel(int id);

    void CancelAll();

    void Dismiss(int id);

    void DismissAll();
}
