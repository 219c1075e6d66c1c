namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>The arena's energy is full again.</summary>
public sealed class PvpInterestNotification(IPvPEnergyRegenModel energy) : Notification
{
    public override GameNotificationChannel Channel =>
        new("pvp_interest_channel", "Pvp interest notifications", "Channel for pvp interest notifications");

    public override TimeSpan LeadTime => TimeSpan.FromHours(1);

    public override void Bind(Action changed)
    {
        energy.Amount.Bind(changed);
        energy.Capacity.Bind(changed);
    }

    public override IEnumerable<NotificationInfo> Plan(DateTime now)
    {
        float missing = energy.Capacity.Value - energy.Amount.Value;
        if (missing <= 0 || energy.PvpEnergyAddValueOnTick <= 0) yield break;

        TimeSpan untilFull = energy.Timer.TimeLeft + energy.Timer.Interval * (MathF.Ceiling(missing / energy.PvpEnergyAddValueOnTick) - 1);
        yield return new("notification_pvp_ready", "notification_pvp_ready_label", now.AddMinutes((int)untilFull.TotalMinutes));
    }
}
