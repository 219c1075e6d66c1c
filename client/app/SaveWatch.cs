using Brassfold.Common.View.Fsm;
using Cinderlot.Engine;
using Cinderlot.Host.Records;

namespace Cinderlot.App;

/// <summary>
/// Shows a message when the backend cannot save the player, rejects a login because of the disk, has recovered damaged records, or
/// continues from an earlier save. Each problem is shown only once.
/// </summary>
internal sealed class SaveWatch : Behaviour
{
    private StorageProblem? troubleTold;
    private Exception? refusalTold;
    private int returnsTold;
    private RecoveryReport? rescueTold;

    public OwnBackend? Backend { get; set; }

    protected override void OnFrame()
    {
        if (Backend?.Running is not { } backend) return;

        StorageProblem? trouble = backend.SaveFailure is { } failure ? StorageDiagnosis.Of(failure) : null;
        if (trouble is { } present && present != troubleTold) TellOfTrouble(present);
        troubleTold = trouble;

        // The window that appears after a failed login does not mention the disk.
        Exception? refusal = backend.LoginFailure;
        if (refusal != refusalTold && StorageDiagnosis.Of(refusal) is not StorageProblem.Unknown and var cause) TellOfTrouble(cause);
        refusalTold = refusal;

        if (backend.LastRecovery is { Result: not RecoveryResult.Replaced } rescue && rescue != rescueTold) TellOfDamage(rescueTold = rescue);
        if (backend.RollbackCount > returnsTold) NoticeView.Show(Stage, "records_refused_title", "records_refused_message");
        returnsTold = backend.RollbackCount;
    }

    private void TellOfTrouble(StorageProblem trouble) => NoticeView.Show(
        Stage,
        "save_failed_title",
        trouble switch
        {
            StorageProblem.DiskFull => "save_failed_full",
            StorageProblem.InUse => "save_failed_in_use",
            StorageProblem.NoAccess => "save_failed_no_access",
            StorageProblem.Overwritten => "save_failed_overwritten",
            _ when !Directory.Exists(Backend!.Folder) => "save_failed_no_access", // the disk is disconnected, so free space would not help
            _ => "save_failed_message",
        },
        Backend!.Folder);

    private void TellOfDamage(RecoveryReport rescue) => NoticeView.Show(
        Stage,
        rescue.QuarantinedFile is null ? "records_missing_title" : "records_damaged_title",
        rescue.Result switch
        {
            RecoveryResult.Incomplete => "records_damaged_lost",
            RecoveryResult.Outdated => "records_damaged_earlier",
            _ => rescue.QuarantinedFile is null ? "records_missing_restored" : "records_damaged_restored",
        });
}
