namespace Brassfold.Common.Model.Fsm;

public interface IDialogueState : INestedState;

/// <summary>Marks the states that open the message window with two buttons.</summary>
public interface IDialogueStateExact : IState;

/// <summary>
/// A question with two buttons. The back button leads to the same state as the decline button, but does not call <see cref="OnDecline"/>.
/// </summary>
public abstract class DialogueState(IMessageInfo messageInfo) : MessageStateBase(messageInfo), IDialogueState, IDialogueStateExact
{
    public static EventArgs Decline { get; } = new("dialogue_state_decline");

    protected abstract ITransition<IState>? DeclineTransition { get; }

    protected abstract string DeclineTextKey { get; }

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.DeclineButtonTextKey.Set(DeclineTextKey);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (!args.Is(Decline)) return base.Event(args);

        OnDecline();
        return DeclineTransition;
    }

    /// <summary>Lets a derived class react when the player presses the decline button. The window closes afterwards.</summary>
    protected virtual void OnDecline()
    {
    }

    protected override ITransition<IState>? GetBackTransition() => DeclineTransition;
}
