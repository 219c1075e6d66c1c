using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>A group of notifications. It has no effect on desktop systems.</summary>
public readonly record struct GameNotificationChannel(string Id, string Name, string Description);

/// <summary>A scheduled notification. Its time is in local time.</summary>
public sealed record PendingNotification(int Id, string Title, DateTime DeliveryTime);

public interface INotifications
{
    /// <summary>Sets the channels. Notifications without a channel use the first one.</summary>
    void Initialize(IReadOnlyList<GameNotificationChannel> channels);

    /// <summary>
    /// The notification with which the player has opened the game. Null on desktop systems, because notifications appear there only while
    /// the game runs.
    /// </summary>
    SentNotification? GetLastNotification();

    PendingNotification SendNotification(string title, string body, DateTime deliveryTime, string? channelId);
    void CancelNotification(PendingNotification notification);
    void CancelAllNotifications();
    void DismissAllNotifications();
}

/// <summary>Schedules the game's notifications. When one is due while the game runs without focus, its window flashes.</summary>
public sealed class Notifications : INotifications
{
    private readonly NotificationCenter system;

    public Notifications(NotificationCenter system)
    {
        this.system = system;
        system.Received += due => OnDelivered?.Invoke(new(due.Id, due.Notification.Title ?? "", due.Notification.FireTime));
    }

    /// <summary>Raised when a notification is due while the game runs.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public event Action<PendingNotification>? OnDelivered;

    /// <summary>Never raised, because scheduled notifications do not expire.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public event Action<PendingNotification> OnExpired { add { } remove { } }

    public string? DefaultChannel { get; private set; }

    /// <summary>The IDs of the channels, in the order in which they were set.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public IReadOnlyList<string> Channels { get; private set; } = [];

    public void Initialize(IReadOnlyList<GameNotificationChannel> channels)
    {
        if (DefaultChannel is not null) throw new InvalidOperationException("NotificationsManager already initialized.");
        if (channels.Count == 0) throw new ArgumentNullException(nameof(channels), "Channels is null of empty");

        DefaultChannel = channels[0].Id;
        Channels = [.. channels.Select(channel => channel.Id)];
        DismissAllNotifications();
    }

    public SentNotification? GetLastNotification() => system.OpenedBy;

    public PendingNotification SendNotification(string title, string body, DateTime deliveryTime, string? channelId)
    {
        if (string.IsNullOrEmpty(title)) throw new ArgumentException("title is null or empty");
        if (string.IsNullOrEmpty(body)) throw new ArgumentException("body is null or empty");
        if (DefaultChannel is null) throw new InvalidOperationException("Must call Initialize() first.");

        var notification = new SystemNotification(title, body, deliveryTime) { SmallIcon = "notify_icon_small", LargeIcon = "app_icon" };
        return new(system.Send(notification, string.IsNullOrEmpty(channelId) ? DefaultChannel : channelId), title, deliveryTime);
    }

    public void CancelNotification(PendingNotification notification) => system.Cancel(notification.Id);

    public void CancelAllNotifications() => system.CancelAll();

    public void DismissAllNotifications() => system.DismissAll();
}
