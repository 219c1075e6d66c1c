namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface IPurchaseMercenaryState : INestedState, ITutorialState;

/// <summary>The window in which a recruit is hired.</summary>
public sealed class PurchaseMercenaryState : ClosableState, IPurchaseMercenaryState
{
    public static EventArgs GoShopPopup { get; } = new("go_to_shop_popup");

    // The server forgets the reserved recruit with the connection.
    public override Type GetPendingStateType() => typeof(TavernAvailableMercenariesState);

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(GoShopPopup) ? GoToShopState.OfferFrom(GetType(), GetPendingStateType()) : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<TavernAvailableMercenariesState>();
}
