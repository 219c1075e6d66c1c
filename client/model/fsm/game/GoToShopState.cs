namespace Brassfold.Cinderlot.Model.Fsm;

public interface INotEnoughResourcesState : INestedState;

/// <summary>Asks a player who is short of money whether he wants to go to the shop.</summary>
public sealed class GoToShopState(IMessageInfo messageInfo) : DialogueState(messageInfo), INotEnoughResourcesState
{
    private Transition? acceptTransition;
    private Transition? declineTransition;
    private Type? pendingState;

    protected override ITransition<IState>? AcceptTransition => acceptTransition;

    protected override ITransition<IState>? DeclineTransition => declineTransition;

    public override Type GetPendingStateType() => pendingState ?? declineTransition?.ToState ?? GetType();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        (acceptTransition, declineTransition) = args switch
        {
            BackStateLayerArgs back => (new Transition(back.BackState), new Transition(back.BackState)),
            ExitToShopStateBackStateLayerCurrencyTypeArgs shop => (ToShop(shop), new Transition(shop.BackState)),
            _ => throw new ArgumentException(nameof(args)),
        };
        pendingState = (args as ExitToShopStateBackStateLayerCurrencyTypeArgs)?.PendingState;
        MessageInfo.Show("general_label_confirmation", "open_shop_message");
    }

    private static Transition ToShop(ExitToShopStateBackStateLayerCurrencyTypeArgs args) =>
        new Transition<IState, EntryArgs>(args.ExitToShopState, new EntryArgs(args.CurrencyType == CurrencyEnum.Hard ? "market_tab" : ""));
}
