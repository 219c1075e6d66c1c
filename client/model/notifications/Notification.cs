namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>The texts of a notification, as localisation keys, and its time in local time.</summary>
public sealed record NotificationInfo(string Title, string Text, DateTime Time);

/// <summary>
/// A type of notification. Decides which notifications of this type are scheduled, and reports when they may have changed.
/// </summary>
public abstract class Notification
{
    public abstract GameNotificationChannel Channel { get; }

    /// <summary>
    /// A notification is scheduled only if it is due after at least this time. Otherwise, the game's window could flash just after the
    /// player has switched to another program.
    /// </summary>
    public virtual TimeSpan LeadTime => TimeSpan.Zero;

    /// <summary>
    /// The interval after which the notifications of this type are calculated again, even if no change was reported. Null if there is none.
    /// </summary>
    public virtual TimeSpan? CheckInterval => null;

    public virtual void Bind(Action changed)
    {
    }

    public abstract IEnumerable<NotificationInfo> Plan(DateTime now);
}
