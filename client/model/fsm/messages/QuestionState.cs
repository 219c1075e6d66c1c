namespace Brassfold.Common.Model.Fsm;

/// <summary>A question with a fixed text. The next state can depend on the player's choice.</summary>
public abstract class QuestionState<TAccepted, TDeclined>(
    IMessageInfo messageInfo, string titleKey, string textKey, string acceptKey, string declineKey)
    : DialogueState(messageInfo)
    where TAccepted : IState
    where TDeclined : IState
{
    protected override ITransition<IState> AcceptTransition => new Transition<TAccepted>();

    protected override ITransition<IState> DeclineTransition => new Transition<TDeclined>();

    protected override string AcceptTextKey => acceptKey;

    protected override string DeclineTextKey => declineKey;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show(titleKey, textKey);
    }
}
