using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>Schedules the notifications of all types, and updates them when the game's data have changed.</summary>
/// <remarks>
/// The notifications are updated at most once per frame, not immediately when a model changes. All models are therefore consistent during
/// an update, and an error in the update cannot interrupt a change of a model.
/// </remarks>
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
        // While the game has no focus, the scheduled notifications stay unchanged, because they remind the player to return.
        if (!stage.HasFocus) return;
        if (!client.IsSessionExist || !client.Session.IsPlayerLoaded) return;
        if (needsRebuild) Rebuild();

        DateTime now = stage.TimeProvider.GetLocalNow().DateTime;
        foreach (Agenda agenda in agendas)
        {
            if (now >= agenda.NextCheck) Schedule(agenda, now);
        }
    }

    /// <summary>Removes all notifications, so that they are scheduled again. Their texts may be in another language.</summary>
    private void Rebuild()
    {
        needsRebuild = false;
        notifications.CancelAllNotifications();
        notifications.DismissAllNotifications();
        foreach (Agenda agenda in agendas)
        {
            agenda.Scheduled = [];
            agenda.NextCheck = default;
        }
    }

    private void Schedule(Agenda agenda, DateTime now)
    {
        Notification kind = agenda.Kind;
        agenda.NextCheck = now + kind.CheckInterval ?? DateTime.MaxValue;

        List<PendingNotification> scheduled =
            [.. kind.Plan(now).Where(info => info.Time - now >= kind.LeadTime).Select(info => KeepOrSend(agenda, info))];
        foreach (PendingNotification outdated in agenda.Scheduled.Except(scheduled))
        {
            Log.Info($"Notification canceled {outdated.Title} {outdated.DeliveryTime:dd/MM HH:mm}");
            notifications.CancelNotification(outdated);
        }

        agenda.Scheduled = scheduled;
        if (kind.LeadTime > TimeSpan.Zero && scheduled.Count > 0) agenda.NextCheck = scheduled.Min(due => due.DeliveryTime) - kind.LeadTime;
    }

    private PendingNotification KeepOrSend(Agenda agenda, NotificationInfo info)
    {
        string title = localization.GetText(info.Title);
        if (agenda.Scheduled.Find(known => known.Title == title && (known.DeliveryTime - info.Time).Duration() <= Tolerance) is { } kept)
            return kept;

        Log.Info($"Notification scheduled {title} {info.Time:dd/MM HH:mm}");
        return notifications.SendNotification(title, localization.GetText(info.Text), info.Time, agenda.Kind.Channel.Id);
    }

    private sealed class Agenda(Notification kind)
    {
        public Notification Kind => kind;

        public List<PendingNotification> Scheduled { get; set; } = [];

        public DateTime NextCheck { get; set; }
    }
}
