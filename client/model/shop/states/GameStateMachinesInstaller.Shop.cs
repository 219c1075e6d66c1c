using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallShop()
    {
        BindState<ShopState>();
        BindState<ShopEntryState>();
        BindState<ShopEntryRefreshState>();
        BindState<ItemProductInfoState>();
        BindState<VendorInfoState>();
        BindState<StarterPack2State>();
        BindState<SpecialOfferItemContentDetailsState>();
        BindState<SpecialOfferEquipmentItemContentDetailsState>();
        BindState<SpecialOfferCharacterContentDetailsState>();
        BindState<ConfirmationAds>();
        BindState<ConfirmationBrowser>();
        BindState<BuyHardState>();
        BindState<ServiceOfferFacebookPopupState>();
        BindState<CurrencyAdConfirmationDialogueState>();
        BindState<ShowSubscriptionRewardState>();
    }
}
