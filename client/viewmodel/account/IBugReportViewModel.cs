namespace Brassfold.Cinderlot.ViewModel;

/// <summary>What keeps a report from being sent, or how far it has come.</summary>
public enum ReportStatus
{
    EmailIsEmpty,
    EmailIsInvalid,
    DescriptionIsEmpty,
    ReadyToSend,
    SendingLogs,
    SendingLogsFailed,
    LogsSent,
}

/// <summary>A report to the developers as its window sees it.</summary>
public interface IBugReportViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<string?> Email { get; }
    IReadOnlyModelItem<string?> Descripition { get; }
    IReadOnlyModelItem<ReportStatus> Status { get; }
    IReadOnlyModelItem<bool> IsSendInteractive { get; }

    void SetEmail(string email);
    void SetDescription(string description);
    void Cancel();
    void SendLogs();

    /// <summary>Sends whatever the status is.</summary>
    void SendLogsForce();

    void Open();
}
