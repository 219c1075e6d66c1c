using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface IShopEntryState : IEntryState, IRewardAccessibleState;

public interface IRefreshState : INestedState;

/// <summary>The main screen of the shop, with its lists of offers. The pop-ups that it opens return to this state.</summary>
public class ShopEntryState : EntryState, IShopEntryState
{
    public static EventArgs ShowItemProductInfo { get; } = new("shopentry_showitemproductinfo");

    public static EventArgs ShowVendorInfo { get; } = new("shopentry_showvendorinfo");

    public static EventArgs ShowSpecialOfferPopup => DowntownEntryState.OpenSpecialOfferPopup;

    public static EventArgs ShowRefresh { get; } = new("shopentry_showrefresh");

    public static EventArgs ConfirmationAds { get; } = new("shopentry_confirmationads");

    public static EventArgs ShowBrowserConfirm { get; } = new("shopentry_confirmation_browser");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ShowItemProductInfo)) return OpenAboveOffers<ItemProductInfoState>();
        if (args.Is(ShowVendorInfo)) return OpenAboveOffers<VendorInfoState>();
        if (args.Is(ShowSpecialOfferPopup)) return OpenAboveOffers<StarterPack2State>();
        if (args.Is(NestedState.ToRewards)) return OpenAboveOffers<RewardState>();
        if (args.Is(ConfirmationAds)) return OpenAboveOffers<ConfirmationAds>();
        if (args.Is(ShowBrowserConfirm)) return OpenAboveOffers<ConfirmationBrowser>();
        if (args is TrialStoreQuestion question) return question.Open(typeof(ShopEntryState), GetPendingStateType());
        return args.Is(ShowRefresh) ? new Transition<ShopEntryRefreshState>() : base.Event(args);
    }

    private static Transition OpenAboveOffers<TState>() where TState : IState => Open<TState>(typeof(ShopEntryState), layer: 1);
}

/// <summary>
/// The main screen of the shop while its panel for buying a new selection of offers is open. The lists of offers can still be used.
/// </summary>
public sealed class ShopEntryRefreshState : ShopEntryState, IRefreshState
{
    public static EventArgs BuyHardPopup => ItemProductInfoState.BuyHardPopup;

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(BuyHardPopup) ? Open<BuyHardState>(LayerArgs.Top) : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<ShopEntryState>();
}
