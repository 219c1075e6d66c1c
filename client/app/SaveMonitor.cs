using Brassfold.Common.View.Fsm;
using Cinderlot.Engine;
using Cinderlot.Host.Records;

namespace Cinderlot.App;

/// <summary>
/// Shows a message when the backend cannot save the player, when a login fails because of a storage problem such as a full disk, when
/// damaged or missing records were recovered, or when the backend continues from an earlier save. As long as saving fails for the same
/// reason, the message is not repeated.
/// </summary>
internal sealed class SaveMonitor : Behaviour
{
    private StorageProblem? shownProblem;
    private Exception? lastLoginFailure;
    private int shownRollbacks;
    private RecoveryReport? shownRecovery;

    public OwnBackend? Backend { get; set; }

    protected override void OnFrame()
    {
        if (Backend?.Running is not { } backend) return;

        StorageProblem? problem = backend.SaveFailure is { } failure ? StorageDiagnosis.Of(failure) : null;
        if (problem is { } present && present != shownProblem) ShowProblem(present);
        shownProblem = problem;

        // If a login has failed because of a storage problem, such as a full disk, show this problem. The window that appears after a
        // failed login does not mention it.
        Exception? loginFailure = backend.LoginFailure;
        if (loginFailure != lastLoginFailure && StorageDiagnosis.Of(loginFailure) is not StorageProblem.Unknown and var cause)
            ShowProblem(cause);
        lastLoginFailure = loginFailure;

        if (backend.LastRecovery is { Result: not RecoveryResult.Replaced } recovery && recovery != shownRecovery)
            ShowRecovery(shownRecovery = recovery);
        if (backend.RollbackCount > shownRollbacks) NoticeView.Show(Stage, "records_refused_title", "records_refused_message");
        shownRollbacks = backend.RollbackCount;
    }

    private void ShowProblem(StorageProblem problem) => NoticeView.Show(
        Stage,
        "save_failed_title",
        problem switch
        {
            StorageProblem.DiskFull => "save_failed_full",
            StorageProblem.InUse => "save_failed_in_use",
            StorageProblem.NoAccess => "save_failed_no_access",
            StorageProblem.Overwritten => "save_failed_overwritten",
            // The disk is disconnected, so the advice to free up space would not help.
            _ when !Directory.Exists(Backend!.Folder) => "save_failed_no_access",
            _ => "save_failed_message",
        },
        Backend!.Folder);

    private void ShowRecovery(RecoveryReport recovery) => NoticeView.Show(
        Stage,
        recovery.QuarantinedFile is null ? "records_missing_title" : "records_damaged_title",
        recovery.Result switch
        {
            RecoveryResult.Incomplete => "records_damaged_lost",
            RecoveryResult.Outdated => "records_damaged_earlier",
            _ => recovery.QuarantinedFile is null ? "records_missing_restored" : "records_damaged_restored",
        });
}
