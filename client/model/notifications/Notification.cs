namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>The texts of a notification, as localisation keys, and its time in local time.</summary>
public sealed record NotificationInfo(string Title, string Text, DateTime Time);

/// <summary>A type of notification. It plans the notifications and reports when the plan may have changed.</summary>
public abstract class Notification
{
    public abstract GameNotificationChannel Channel { get; }

    /// <summary>A notification that is due sooner than this is not scheduled, because the player is in the game anyway.</summary>
    public virtual TimeSpan LeadTime => TimeSpan.Zero;

    /// <summary>How often the plan is checked if no change was reported.</summary>
    public virtual TimeSpan? CheckInterval => null;

    public virtual void Bind(Action changed)
    {
    }

    public abstract IEnumerable<NotificationInfo> Plan(DateTime now);
}
