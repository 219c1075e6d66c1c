namespace Brassfold.Cinderlot.ViewModel;

/// <summary>The reason why a report cannot be sent yet, or the progress of sending it.</summary>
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

/// <summary>View-model of the window in which players report a bug to the developers.</summary>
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

    /// <summary>Sends the report without checking the form first. Does nothing while a report is being sent.</summary>
    void SendLogsForce();

    void Open();
}
