namespace Cinderlot.Engine.Platform;

/// <summary>A notification that is due at a given local time. On desktop systems, its texts, icons and number are not shown.</summary>
public sealed record SystemNotification(string? Title, string? Text, DateTime FireTime)
{
    public string? SmallIcon { get; init; }
    public string? LargeIcon { get; init; }
    public int Number { get; init; } = -1;
}

/// <summary>A notification that the game has scheduled. Use its id to cancel or replace it.</summary>
public sealed record SentNotification(int Id, string Channel, SystemNotification Notification);
