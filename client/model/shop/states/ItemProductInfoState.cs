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

        // A player in the town's shop only needs to switch to the tab with the packs of gems. A player in the arena must first go to the
        // town's shop.
        Type offerList = GetPendingStateType();
        return offerList == typeof(ShopEntryState) ? Open<BuyHardState>(LayerArgs.Top) : GoToShopState.OfferFrom(GetType(), offerList);
    }
}
