using Brassfold.Cinderlot.Model.Fsm;

namespace Brassfold.Common.Model.Fsm;

public interface IDialogueWithPriceState : INestedState;

/// <summary>A question that the player accepts by paying a price.</summary>
public abstract class DialogueWithPriceState(IMessageWithPriceInfo messageInfo) : ClosableState, IDialogueWithPriceState
{
    public static EventArgs Accept { get; } = new("dialogue_state_accept");

    public static EventArgs Decline => DialogueState.Decline;

    protected IMessageWithPriceInfo MessageInfo { get; } = messageInfo;

    protected abstract ITransition<IState> CloseTransition { get; }

    protected virtual ITransition<IState>? AcceptTransition => CloseTransition;

    protected virtual string AcceptTextKey => "general_buy";

    protected virtual string DeclineTextKey => "question_not_now";

    /// <inheritdoc cref="MessageStateBase.IsFinal"/>
    protected virtual bool IsFinal => false;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.DeclineButtonTextKey.Set(DeclineTextKey);
        MessageInfo.AcceptButtonTextKey.Set(AcceptTextKey);
        MessageInfo.CanAccept.Set(true);
        MessageInfo.CanDecline.Set(true);
        MessageInfo.IsFinal.Set(IsFinal);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Accept))
        {
            OnAccept();
            MessageInfo.OnClick?.Invoke();
            MessageInfo.OnClick = null;
            return AcceptTransition;
        }

        ITransition<IState>? transition = args.Is(Decline) ? CloseTransition : base.Event(args);

        // The action is deleted when the dialogue closes. Otherwise it would run when the player accepts another dialogue. It is kept only
        // if a reconnect opens this dialogue again.
        bool returnsAfterReconnect = args.Is(ConnectionPending) && GetPendingStateType() == GetType();
        if (transition is not null && !returnsAfterReconnect) MessageInfo.OnClick = null;
        return transition;
    }

    public override void OnExit() => MessageInfo.ArgsForText = null;

    /// <summary>
    /// Lets a derived class react when the player has accepted. Only needed if the caller does not set <see
    /// cref="IMessageWithPriceInfo.OnClick"/>.
    /// </summary>
    protected virtual void OnAccept()
    {
    }

    protected override ITransition<IState>? GetBackTransition() => CloseTransition;
}
