using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Common.Model.Fsm;

public interface IDialogueWithPriceMapState : INestedState;

/// <summary>
/// A base class for windows on the map in which the player accepts a price. If he has too few gems, they offer a pack of gems, because he
/// cannot reach the shop from the map.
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
