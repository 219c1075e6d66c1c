namespace Brassfold.Common.Model.Fsm;

/// <summary>Asks whoever has taken a key that opens nothing what he wants with it, since there are other towns.</summary>
public sealed class NewKeyState : ClosableState
{
    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(SwitchAccountEntryState.Continue) ? new Transition<SwitchAccountContinueState>() : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<SwitchAccountEntryState>();
}
