namespace Brassfold.Common.Model.Fsm;

/// <summary>A message with a fixed text. <typeparamref name="TNext"/> follows when the player closes it.</summary>
public abstract class NoticeState<TNext>(IMessageInfo messageInfo, string titleKey, string textKey) : MessageState(messageInfo)
    where TNext : IState
{
    protected override ITransition<IState> AcceptTransition => new Transition<TNext>();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show(titleKey, textKey, canDecline: false);
    }
}
