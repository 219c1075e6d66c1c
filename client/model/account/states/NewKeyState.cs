namespace Brassfold.Common.Model.Fsm;

/// <summary>Asks the player what to do with a sign-in key that opens no account, although he may already have another account.</summary>
public sealed class NewKeyState : ClosableState
{
    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(SwitchAccountEntryState.Continue) ? new Transition<SwitchAccountContinueState>() : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<SwitchAccountEntryState>();
}
