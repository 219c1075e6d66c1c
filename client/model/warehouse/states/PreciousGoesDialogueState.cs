/*
 * Shows a confirmation whose text and return window both come from PreciousThings. Either answer
 * leads back to the type of the asking window, but only accepting calls Accept. The asker and the
 * question key must therefore be set before this state is entered.
 */
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

/// <summary>Asks for confirmation before the player loses a valuable item. All windows that can remove items share this question.</summary>
public sealed class PreciousGoesDialogueState(IMessageInfo messageInfo, PreciousThings precious) : DialogueState(messageInfo)
{
    public static EventArgs Ask { get; } = new("precious_goes_ask");

    protected override ITransition<IState> AcceptTransition => new Transition(precious.Asker.GetType());

    /// <summary>
    /// Declining differs from accepting only in that OnAccept does not run.
    /// </summary>
    protected override ITransition<IState> DeclineTransition => AcceptTransition;

    protected override string AcceptTextKey => "general_proceed";

    protected override string DeclineTextKey => "question_not_now";

    protected override bool IsFinal => true;

    public override Type GetPendingStateType() => precious.Asker.GetPendingStateType();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show("general_label_confirmation", precious.QuestionKey);
    }

    protected override void OnAccept() => precious.Accept();
}
