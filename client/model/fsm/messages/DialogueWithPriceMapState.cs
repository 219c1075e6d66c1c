using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Common.Model.Fsm;

public interface IDialogueWithPriceMapState : INestedState;

/// <summary>
/// A question with a price, for the map. The player cannot reach the shop from there. If he has too few gems, a pack of gems is offered
/// instead.
/// </summary>
public abstract class DialogueWithPriceMapState(IMessageWithPriceInfo messageInfo)
    : DialogueWithPriceState(messageInfo), IDialogueWithPriceMapState
{
    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args is not TrialStoreQuestion question) return base.Event(args);

        MessageInfo.OnClick = null;
        return question.Open(CloseTransition.ToState, GetPendingStateType());
    }
}
