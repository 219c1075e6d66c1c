namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface IShopState : INestedState;

public interface IArenaShopRefreshState : IShopState;

/// <summary>The window of the arena's shop, in which the player pays with victory tokens.</summary>
public class ShopState : ClosableState, IShopState
{
    public static EventArgs ShowItemProductInfo { get; } = new("shopentry_showitemproductinfo");
    public static EventArgs ShowRefresh { get; } = new("shopentry_showrefresh");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ShowItemProductInfo)) return Open<Shop.ItemProductInfoState>(typeof(ShopState), 2);
        return args.Is(ShowRefresh) ? Open<ArenaShopRefreshState>(1) : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<ArenaEntryState>();
}

/// <summary>The arena's shop while its panel for buying a new selection of offers is open.</summary>
public sealed class ArenaShopRefreshState : ShopState, IArenaShopRefreshState
{
    public static EventArgs GoShopPopup { get; } = new("go_to_shop_popup");

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(GoShopPopup) ? GoToShopState.OfferFrom(typeof(ShopState)) : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<ShopState>();
}
