namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>What a reminder says, by the keys of its texts, and when, in local time.</summary>
public sealed record NotificationInfo(string Title, string Text, DateTime Time);

/// <summary>One kind of reminder. It only says what is to be announced, and when that may have changed.</summary>
public abstract class Notification
{
    public abstract GameNotificationChannel Channel { get; }

    /// <summary>What comes sooner than this is not announced to a player who is in the game anyway.</summary>
    public virtual TimeSpan LeadTime => TimeSpan.Zero;

    /// <summary>How often it is looked at without a change.</summary>
    public virtual TimeSpan? CheckInterval => null;

    public virtual void Bind(Action changed)
    {
    }

    public abstract IEnumerable<NotificationInfo> Plan(DateTime now);
}
