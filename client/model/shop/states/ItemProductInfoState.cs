namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface IItemProductInfoState : INestedState;

/// <summary>Shows an offer in the shop in town or in the arena's shop.</summary>
public sealed class ItemProductInfoState : PopupState, IItemProductInfoState
{
    public static EventArgs BuyHardPopup { get; } = new("buy_hard");

    /// <summary>
    /// Returns the state after a reconnect. It is the list of offers, because the reconnect ends the reservation of this offer.
    /// </summary>
    public override Type GetPendingStateType() => GetBackTransition()?.ToState ?? GetType();

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (!args.Is(BuyHardPopup)) return base.Event(args);

        // The player needs more gems. In the town's shop, he only has to switch to the tab with the packs of gems. From the arena, he would
        // first have to go to the town's shop, but no offer in the arena costs gems.
        Type offerList = GetPendingStateType();
        return offerList == typeof(ShopEntryState) ? Open<BuyHardState>(LayerArgs.Top) : GoToShopState.OfferFrom(GetType(), offerList);
    }
}
