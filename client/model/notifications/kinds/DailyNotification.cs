namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>Reminds the player of the game one day after its start, if it is still running.</summary>
public sealed class DailyNotification : Notification
{
    public override GameNotificationChannel Channel => new("daily_channel", "Daily notifications", "Channel for daily notifications");

    public override IEnumerable<NotificationInfo> Plan(DateTime now) =>
        [new("notification_comeback", "notification_comeback_label", now.AddDays(1))];
}
