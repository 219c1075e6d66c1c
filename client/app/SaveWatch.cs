using Brassfold.Common.View.Fsm;
using Cinderlot.Engine;
using Cinderlot.Host.Records;

namespace Cinderlot.App;

/// <summary>
/// Tells the player, once each time, when the backend can no longer save him, has to write his records anew, or goes back to earlier ones.
/// </summary>
internal sealed class SaveWatch : Behaviour
{
    private bool isTold;
    private int deletionsTold;
    private int returnsTold;
    private Rescue? rescueTold;

    public OwnBackend? Backend { get; set; }

    protected override void OnFrame()
    {
        if (Backend?.Running is not { } backend) return;

        bool fails = backend.SaveFailure is not null;
        if (fails && !isTold) NoticeView.Show(Stage, "save_failed_title", "save_failed_message");
        isTold = fails;

        if (backend.Rescue is { } rescue && rescue != rescueTold) TellOfDamage(rescueTold = rescue);
        if (backend.TimesReturned > returnsTold) NoticeView.Show(Stage, "records_refused_title", "records_refused_message");
        returnsTold = backend.TimesReturned;

        if (backend.TimesDeleted == deletionsTold) return;
        deletionsTold = backend.TimesDeleted;
        Stage.Preferences.Flush();
        NoticeView.Show(Stage, "records_deleted_title", "records_deleted_message");
    }

    private void TellOfDamage(Rescue rescue)
    {
        if (rescue.DamagedFile is null) NoticeView.Show(Stage, "records_missing_title", "records_missing_restored");
        else NoticeView.Show(Stage, "records_damaged_title", rescue.IsRestored ? "records_damaged_restored" : "records_damaged_lost");
    }
}
