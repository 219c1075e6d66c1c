using Brassfold.Common.View.Fsm;
using Cinderlot.Engine;

namespace Cinderlot.App;

/// <summary>Tells the player when the backend can no longer save him, once each time that this begins.</summary>
internal sealed class SaveWatch : Behaviour
{
    private bool isTold;

    public OwnBackend? Backend { get; set; }

    protected override void OnFrame()
    {
        bool fails = Backend?.SaveFailure is not null;
        if (fails && !isTold) NoticeView.Show(Stage, "save_failed_title", "save_failed_message");
        isTold = fails;
    }
}
