namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface IItemProductInfoState : INestedState;

/// <summary>Shows one common offer, in the town's shop or the arena's.</summary>
public sealed class ItemProductInfoState : PopupState, IItemProductInfoState
{
    public static EventArgs BuyHardPopup { get; } = new("buy_hard");

    /// <summary>The offer's reservation ends with the connection.</summary>
    public override Type GetPendingStateType() => GetBackTransition()?.ToState ?? GetType();

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (!args.Is(BuyHardPopup)) return base.Event(args);

        // The packs are a tab of the town's shop; from the arena's they are in another building.
        Type shelves = GetPendingStateType();
        return shelves == typeof(ShopEntryState) ? Open<BuyHardState>(LayerArgs.Top) : GoToShopState.OfferFrom(GetType(), shelves);
    }
}
