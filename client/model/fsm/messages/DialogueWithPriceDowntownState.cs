using Brassfold.Cinderlot.Model.Fsm;

namespace Brassfold.Common.Model.Fsm;

public interface IDialogueWithPriceDowntownState : INestedState;

/// <summary>
/// The base class of most dialogues with a price in town. If the player has too little money, they offer to go to the shop.
/// </summary>
public abstract class DialogueWithPriceDowntownState(IMessageWithPriceInfo messageInfo)
    : DialogueWithPriceState(messageInfo), IDialogueWithPriceDowntownState
{
    public static EventArgs ToShop { get; } = new("dialogue_state_to_shop");

    protected Transition ToExitToShopTransition { get; } = new Transition<ExitToShopState>();

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (!args.Is(ToShop)) return base.Event(args);

        MessageInfo.OnClick = null;
        return new Transition<GoToShopState, ExitToShopStateBackStateLayerCurrencyTypeArgs>(
            new(ToExitToShopTransition.ToState, CloseTransition.ToState, MessageInfo.CurrencyType));
    }
}
