namespace Brassfold.Common.Model.Fsm;

public interface IMessageState : INestedState;

/// <summary>
/// A window with a text and an accept button. By default, the back button leads to the same state as the accept button, but does not call
/// <see cref="OnAccept"/>.
/// </summary>
public abstract class MessageStateBase(IMessageInfo messageInfo) : ClosableState, IMessageState
{
    public static EventArgs Accept { get; } = new("dialog_state_accept");

    protected IMessageInfo MessageInfo { get; } = messageInfo;

    protected abstract ITransition<IState>? AcceptTransition { get; }

    protected virtual string AcceptTextKey => "ok";

    /// <summary>Whether the player loses something permanently if he accepts. The accept button is then red.</summary>
    protected virtual bool IsFinal => false;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.AcceptButtonTextKey.Set(AcceptTextKey);
        MessageInfo.IsFinal.Set(IsFinal);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (!args.Is(Accept)) return base.Event(args);

        OnAccept();
        return AcceptTransition;
    }

    public override void OnExit() => MessageInfo.ArgsForText = null;

    /// <summary>Lets a derived class react when the player presses the accept button. The window closes afterwards.</summary>
    protected virtual void OnAccept()
    {
    }

    protected override ITransition<IState>? GetBackTransition() => AcceptTransition;
}
