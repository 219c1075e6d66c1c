namespace Brassfold.Common.Model.Fsm;

public interface IBugReportState : INestedState;

/// <summary>The form for a bug report; it returns to the window that opened it, if one did.</summary>
public sealed class BugReportState : EntryState, IBugReportState
{
    private Transition? backTransition;

    public static EventArgs OpenEvent { get; } = new("bugreport_open");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);

        // A reconnect comes back without arguments, and the way back still holds then.
        if (args is not null) backTransition = args is BackStateLayerArgs back ? new Transition(back.BackState) : null;
    }

    /// <summary>Forgets the window that opened the form last time.</summary>
    internal void OpenAlone() => backTransition = null;

    protected override ITransition<IState>? GetBackTransition() => backTransition ?? base.GetBackTransition();
}
