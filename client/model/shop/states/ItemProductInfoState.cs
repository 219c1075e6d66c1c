namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface IItemProductInfoState : INestedState;

/// <summary>Shows an offer in the shop in town or in the arena's shop.</summary>
public sealed class ItemProductInfoState : PopupState, IItemProductInfoState
{
    public static EventArgs BuyHardPopup { get; } = new("buy_hard");

    /// <summary>A reconnect returns to the list of offers, because it ends the reservation of this offer.</summary>
    public override Type GetPendingStateType() => GetBackTransition()?.ToState ?? GetType();

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (!args.Is(BuyHardPopup)) return base.Event(args);

        // In the shop in town, the packs of gems are in another tab. From the arena, the player must first go to that shop.
        Type offerList = GetPendingStateType();
        return offerList == typeof(ShopEntryState) ? Open<BuyHardState>(LayerArgs.Top) : GoToShopState.OfferFrom(GetType(), offerList);
    }
}
