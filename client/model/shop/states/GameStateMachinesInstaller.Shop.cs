using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using ShopState = Brassfold.Cinderlot.Model.Fsm.Shop.ShopState;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallShop()
    {
        BindState<ShopState>();
        BindState<ShopEntryState>();
        BindWindow<ShopEntryRefreshState>().In<ShopState>();
        BindWindow<ItemProductInfoState>().In<ShopState>().In<ArenaState>();
        BindWindow<VendorInfoState>().In<ShopState>();
        BindWindow<StarterPack2State>().In<DowntownState>().In<ShopState>();
        BindWindow<SpecialOfferItemContentDetailsState>().In<DowntownState>().In<ShopState>();
        BindWindow<SpecialOfferEquipmentItemContentDetailsState>().In<DowntownState>().In<ShopState>();
        BindWindow<SpecialOfferCharacterContentDetailsState>().In<DowntownState>().In<ShopState>();
        BindWindow<TrialStoreState>().In<DowntownState>().In<ShopState>().In<MapState>();
        BindWindow<ConfirmationAds>().In<ShopState>();
        BindWindow<ConfirmationBrowser>().In<ShopState>();
        BindWindow<BuyHardState>().In<ShopState>();
        BindWindow<ServiceOfferFacebookPopupState>().In<DowntownState>();
        BindWindow<CurrencyAdConfirmationDialogueState>().In<DowntownState>();
        BindWindow<ShowSubscriptionRewardState>().In<DowntownState>();
    }
}
