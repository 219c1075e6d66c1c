namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>Announces that the arena energy is full again.</summary>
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

        // The client does not request arena energy during expeditions, for example. Therefore the elapsed time can be longer than one
        // interval.
        TimeSpan wait = energy.Timer.Interval * MathF.Ceiling(missing / energy.PvpEnergyAddValueOnTick) - energy.Timer.TimeElapsed;
        yield return new("notification_pvp_ready", "notification_pvp_ready_label", now.AddMinutes((int)wait.AtLeastZero().TotalMinutes));
    }
}
