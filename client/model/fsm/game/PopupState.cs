namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>A window that the back button closes. It returns to the state that opened it last.</summary>
public abstract class PopupState : ClosableState
{
    private Transition? leaveTransition;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is BackStateLayerArgs back) leaveTransition = new Transition(back.BackState);
    }

    protected override ITransition<IState>? GetBackTransition() => leaveTransition;
}
