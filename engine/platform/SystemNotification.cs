namespace Cinderlot.Engine.Platform;

/// <summary>A group of notifications that the user can turn on and off in the system's settings.</summary>
public sealed record SystemNotificationChannel(string Id, string Name, string Description)
{
    public int Importance { get; init; }
    public bool ShowsBadge { get; init; }
    public bool Vibrates { get; init; }
    public int LockScreenVisibility { get; init; }
}

/// <summary>A notification that the system shows at a given local time. Its number is shown as a badge; -1 means no badge.</summary>
public sealed record SystemNotification(string? Title, string? Text, DateTime FireTime)
{
    public string? SmallIcon { get; init; }
    public string? LargeIcon { get; init; }
    public int Number { get; init; } = -1;
}

/// <summary>A notification that the game has scheduled. Use its id to cancel or replace it.</summary>
public sealed record SentNotification(int Id, string Channel, SystemNotification Notification);
