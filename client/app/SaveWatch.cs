using Brassfold.Common.View.Fsm;
using Cinderlot.Engine;
using Cinderlot.Host.Records;

namespace Cinderlot.App;

/// <summary>
/// Tells the player, once each time, when the backend can no longer save him or let him in, has found damage, or goes back to earlier records.
/// </summary>
internal sealed class SaveWatch : Behaviour
{
    private StorageTrouble? troubleTold;
    private Exception? refusalTold;
    private int returnsTold;
    private Rescue? rescueTold;

    public OwnBackend? Backend { get; set; }

    protected override void OnFrame()
    {
        if (Backend?.Running is not { } backend) return;

        StorageTrouble? trouble = backend.SaveFailure is { } failure ? StorageDiagnosis.Of(failure) : null;
        if (trouble is { } present && present != troubleTold) TellOfTrouble(present);
        troubleTold = trouble;

        // The window of the failed login knows nothing of the disk.
        Exception? refusal = backend.EntryFailure;
        if (refusal != refusalTold && StorageDiagnosis.Of(refusal) is not StorageTrouble.Unknown and var cause) TellOfTrouble(cause);
        refusalTold = refusal;

        if (backend.Rescue is { Recovery: not Recovery.Replaced } rescue && rescue != rescueTold) TellOfDamage(rescueTold = rescue);
        if (backend.TimesReturned > returnsTold) NoticeView.Show(Stage, "records_refused_title", "records_refused_message");
        returnsTold = backend.TimesReturned;
    }

    private void TellOfTrouble(StorageTrouble trouble) => NoticeView.Show(
        Stage,
        "save_failed_title",
        trouble switch
        {
            StorageTrouble.DiskFull => "save_failed_full",
            StorageTrouble.InUse => "save_failed_in_use",
            StorageTrouble.NoAccess => "save_failed_no_access",
            StorageTrouble.Overwritten => "save_failed_overwritten",
            _ when !Directory.Exists(Backend!.Folder) => "save_failed_no_access", // more room would not bring its disk back
            _ => "save_failed_message",
        },
        Backend!.Folder);

    private void TellOfDamage(Rescue rescue) => NoticeView.Show(
        Stage,
        rescue.KeptFile is null ? "records_missing_title" : "records_damaged_title",
        rescue.Recovery switch
        {
            Recovery.Partial => "records_damaged_lost",
            Recovery.Earlier => "records_damaged_earlier",
            _ => rescue.KeptFile is null ? "records_missing_restored" : "records_damaged_restored",
        });
}
