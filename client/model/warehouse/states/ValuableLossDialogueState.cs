using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

/// <summary>
/// Asks for confirmation before the player loses a valuable item or a free recruit. Windows of the warehouse and the tavern use this
/// dialogue.
/// </summary>
public sealed class ValuableLossDialogueState(IMessageInfo messageInfo, LossConfirmation lossConfirmation) : DialogueState(messageInfo)
{
    public static EventArgs Ask { get; } = new("precious_goes_ask");

    protected override ITransition<IState> AcceptTransition => new Transition(lossConfirmation.SourceWindow.GetType());

    protected override ITransition<IState> DeclineTransition => AcceptTransition;

    protected override string AcceptTextKey => "general_proceed";

    protected override string DeclineTextKey => "question_not_now";

    protected override bool IsFinal => true;

    public override Type GetPendingStateType() => lossConfirmation.SourceWindow.GetPendingStateType();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show("general_label_confirmation", lossConfirmation.QuestionKey);
    }

    protected override void OnAccept() => lossConfirmation.Accept();
}
