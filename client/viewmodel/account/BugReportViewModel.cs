using System.Text.RegularExpressions;
using Brassfold.Common.Model.Logging;

namespace Brassfold.Cinderlot.ViewModel;

/// <summary>View-model of the bug report form. It keeps the player's input when the window closes.</summary>
public sealed partial class BugReportViewModel : NestedStateMachineViewModel<IBugReportState>, IBugReportViewModel
{
    private readonly ModelItem<string?> email = new(null);
    private readonly ModelItem<string?> description = new(null);
    private readonly ModelItem<ReportStatus> status = new(ReportStatus.EmailIsEmpty);
    private readonly ModelItem<bool> isSendInteractive = new(false);
    private readonly ModelItem<bool> isInteractive = new(false);
    private readonly IBugReportModel reports;
    private readonly IMainStateMachine places;
    private readonly INestedStateMachine windows;

    public BugReportViewModel(
        IBugReportModel reports, IMainStateMachine places, INestedStateMachine windows, IPlayerInfoModel player) : base(windows)
    {
        this.reports = reports;
        this.places = places;
        this.windows = windows;
        reports.OnLogsSent += BugReportModel_OnLogsSent;
        OnUnbind(() => reports.OnLogsSent -= BugReportModel_OnLogsSent);
        BindWithoutArgument(base.IsInteractive, Unlock);
        BindWithoutArgument(status, Unlock);

        // Another player on this device must not see the email address and the text of the previous one.
        long lastPlayer = player.Id.Value;
        Bind(player.Id, id =>
        {
            if (lastPlayer != 0 && lastPlayer != id) Clear();
            lastPlayer = id;
        });
    }

    public IReadOnlyModelItem<string?> Email => email;

    public IReadOnlyModelItem<string?> Descripition => description;

    public IReadOnlyModelItem<ReportStatus> Status => status;

    public IReadOnlyModelItem<bool> IsSendInteractive => isSendInteractive;

    /// <summary>
    /// Whether the player can change the report. This is impossible while the report is being sent, even if the player opens the window
    /// again.
    /// </summary>
    public override IReadOnlyModelItem<bool> IsInteractive => isInteractive;

    private bool IsSending => status.Value == ReportStatus.SendingLogs;

    public void SetEmail(string email) => Edit(this.email, email);

    public void SetDescription(string description) => Edit(this.description, description);

    public void Cancel()
    {
        if (this.TakesInput()) windows.Event(ClosableState.CloseButton);
    }

    public void SendLogs()
    {
        if (this.TakesInput() && IsSendInteractive.Value) SendLogsForce();
    }

    public void SendLogsForce()
    {
        if (IsSending) return;

        status.Set(ReportStatus.SendingLogs);
        reports.SendLogs(email.Value ?? "", description.Value ?? "");
    }

    public void Open()
    {
        if (!reports.IsAvailable) return;

        windows.Event(BugReportState.OpenEvent, requireTransition: false);
        places.Event(BugReportState.OpenEvent, requireTransition: false);
    }

    [GeneratedRegex(@".+\@.+\..+")]
    private static partial Regex Address();

    private void Edit(ModelItem<string?> field, string text)
    {
        if (IsSending) return;

        field.Set(text);
        status.Set(Check());
    }

    private void Clear()
    {
        email.Set(null);
        description.Set(null);
        if (!IsSending) status.Set(Check());
    }

    private ReportStatus Check()
    {
        if (string.IsNullOrEmpty(email.Value)) return ReportStatus.EmailIsEmpty;
        if (!Address().IsMatch(email.Value)) return ReportStatus.EmailIsInvalid;
        return string.IsNullOrEmpty(description.Value) ? ReportStatus.DescriptionIsEmpty : ReportStatus.ReadyToSend;
    }

    private void Unlock()
    {
        isSendInteractive.Set(status.Value is ReportStatus.ReadyToSend or ReportStatus.SendingLogsFailed);
        isInteractive.Set(base.IsInteractive.Value && !IsSending);
    }

    private void BugReportModel_OnLogsSent(bool success) => status.Set(success ? ReportStatus.LogsSent : ReportStatus.SendingLogsFailed);
}
