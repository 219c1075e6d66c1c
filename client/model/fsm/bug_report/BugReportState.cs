namespace Brassfold.Common.Model.Fsm;

public interface IBugReportState : INestedState;

/// <summary>The form for a bug report. When it closes, it returns to the window that has opened it.</summary>
public sealed class BugReportState : EntryState, IBugReportState
{
    private Transition? backTransition;

    public static EventArgs OpenEvent { get; } = new("bugreport_open");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);

        // A reconnect enters this state without arguments. The previous window must then be kept.
        if (args is not null) backTransition = args is BackStateLayerArgs back ? new Transition(back.BackState) : null;
    }

    /// <summary>Deletes the stored transition to the previous window. Must be called when the form opens without another window.</summary>
    internal void OpenAlone() => backTransition = null;

    protected override ITransition<IState>? GetBackTransition() => backTransition ?? base.GetBackTransition();
}
