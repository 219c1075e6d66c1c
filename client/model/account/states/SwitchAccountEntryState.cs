namespace Brassfold.Common.Model.Fsm;

public interface ISwitchAccountEntryState : IEntryState;

/// <summary>
/// Lets the player choose between a guest account and a sign-in service. The player cannot close this window without a choice.
/// </summary>
public sealed class SwitchAccountEntryState : EntryState, ISwitchAccountEntryState
{
    public static EventArgs Continue { get; } = new("register_entry_state_continue");

    public static EventArgs AskGuest { get; } = new("register_entry_state_ask_guest");

    public static EventArgs AskAboutKey { get; } = new("register_entry_state_ask_about_key");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(AskGuest)) return Open<NewAccountDialogueState>();
        if (args.Is(AskAboutKey)) return Open<NewKeyState>();

        return args.Is(Continue) ? new Transition<SwitchAccountContinueState>() : base.Event(args);
    }

    protected override ITransition<IState>? GetBackTransition() => null;
}
