using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>Keeps the scheduled reminders equal to what their kinds plan.</summary>
/// <remarks>It looks once a frame, not within a model's change: the models are whole then, and a failure disturbs none of them.</remarks>
public sealed class NotificationsScheduler(
    IReadOnlyList<Notification> kinds, INotifications notifications, ILocalization localization, IClient client, Stage stage)
    : ITickable
{
    private static readonly TimeSpan Tolerance = TimeSpan.FromSeconds(5);

    private readonly Agenda[] agendas = [.. kinds.Select(kind => new Agenda(kind))];
    private bool needsRebuild = true;

    [Inject]
    public void Initialize()
    {
        notifications.Initialize([.. kinds.Select(kind => kind.Channel)]);
        localization.Language.Bind(() => needsRebuild = true);
        foreach (Agenda agenda in agendas) agenda.Kind.Bind(() => agenda.NextCheck = default);

        if (notifications.GetLastNotification()?.Notification.Title is { } title)
            OxmireAnalytics.Report(() => new BehaviourNotificationLogin(title));
    }

    public void Tick()
    {
        // What is planned stands while the player is away: it is there to call him back.
        if (!stage.HasFocus) return;
        if (!client.IsSessionExist || !client.Session.IsPlayerLoaded) return;
        if (needsRebuild) Rebuild();

        DateTime now = stage.TimeProvider.GetLocalNow().DateTime;
        foreach (Agenda agenda in agendas)
        {
            if (now >= agenda.NextCheck) Schedule(agenda, now);
        }
    }

    /// <summary>Also drops what an earlier run has left, and what was written in another language.</summary>
    private void Rebuild()
    {
        needsRebuild = false;
        notifications.CancelAllNotifications();
        notifications.DismissAllNotifications();
        foreach (Agenda agenda in agendas)
        {
            agenda.Held = [];
            agenda.NextCheck = default;
        }
    }

    private void Schedule(Agenda agenda, DateTime now)
    {
        Notification kind = agenda.Kind;
        agenda.NextCheck = now + kind.CheckInterval ?? DateTime.MaxValue;

        List<PendingNotification> held =
            [.. kind.Plan(now).Where(info => info.Time - now >= kind.LeadTime).Select(info => KeepOrSend(agenda, info))];
        foreach (PendingNotification stale in agenda.Held.Except(held))
        {
            Log.Info($"Notification canceled {stale.Title} {stale.DeliveryTime:dd/MM HH:mm}");
            notifications.CancelNotification(stale);
        }

        agenda.Held = held;
        if (kind.LeadTime > TimeSpan.Zero && held.Count > 0) agenda.NextCheck = held.Min(due => due.DeliveryTime) - kind.LeadTime;
    }

    private PendingNotification KeepOrSend(Agenda agenda, NotificationInfo info)
    {
        string title = localization.GetText(info.Title);
        if (agenda.Held.Find(held => held.Title == title && (held.DeliveryTime - info.Time).Duration() <= Tolerance) is { } kept)
            return kept;

        Log.Info($"Notification scheduled {title} {info.Time:dd/MM HH:mm}");
        return notifications.SendNotification(title, localization.GetText(info.Text), info.Time, agenda.Kind.Channel.Id);
    }

    private sealed class Agenda(Notification kind)
    {
        public Notification Kind => kind;

        public List<PendingNotification> Held { get; set; } = [];

        public DateTime NextCheck { get; set; }
    }
}
