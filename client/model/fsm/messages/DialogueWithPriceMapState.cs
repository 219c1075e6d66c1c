using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Common.Model.Fsm;

public interface IDialogueWithPriceMapState : INestedState;

/// <summary>A paid question on the map, where no shop is near: whoever is short of gems is sold a pack on the spot.</summary>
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
