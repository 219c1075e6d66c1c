using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>Announces the end of the running mission that ends first.</summary>
public sealed class MissionClosestNotification(IAvanpostModel avanpost) : Notification
{
    public override GameNotificationChannel Channel =>
        new("missions_channel", "Missions notifications", "Channel for missions notifications");

    public override TimeSpan LeadTime => TimeSpan.FromMinutes(5);

    // Raised after every change of the list, and also when a video or a payment changes the end of a mission.
    public override void Bind(Action changed) => avanpost.UpdateCompleteAllPrice += changed;

    public override IEnumerable<NotificationInfo> Plan(DateTime now) => avanpost.ActiveMissions
        .Select(job => new DateTime(job.CompleteTime))
        .Where(end => end > now)
        .Order()
        .Take(1)
        .Select(end => new NotificationInfo("notification_job_complete", "notification_job_complete_label", end));
}
