namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface IPurchaseMercenaryState : INestedState, ITutorialState;

/// <summary>The window in which the player hires a recruit.</summary>
public sealed class PurchaseMercenaryState : ClosableState, IPurchaseMercenaryState
{
    public static EventArgs GoShopPopup { get; } = new("go_to_shop_popup");

    // Returns the state after a reconnect. It is the list of recruits, because the server keeps a reservation only until the connection is
    // lost.
    public override Type GetPendingStateType() => typeof(TavernAvailableMercenariesState);

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(GoShopPopup) ? GoToShopState.OfferFrom(GetType(), GetPendingStateType()) : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<TavernAvailableMercenariesState>();
}
