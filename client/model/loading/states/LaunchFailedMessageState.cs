namespace Brassfold.Common.Model.Fsm;

/// <summary>A message with the reason why the game cannot start.</summary>
public abstract class LaunchFailedMessageState(IMessageInfo messageInfo) : MessageState(messageInfo), ILaunchFailedState
{
    protected abstract (string Title, string Text) Keys { get; }

    protected virtual bool CanAccept => true;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show(Keys.Title, Keys.Text, CanAccept, canDecline: false);
    }

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(BugReportState.OpenEvent) ? Open<BugReportState>(LayerArgs.Top) : base.Event(args);
}
