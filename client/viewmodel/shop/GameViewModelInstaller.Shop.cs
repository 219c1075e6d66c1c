using Brassfold.Cinderlot.ViewModel.Settings;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallShop()
    {
        Bind<ShopViewModel>().AsAllContracts();
        Bind<RefreshPanelViewModel>().AsAllContracts();
        Bind<VendorInfoWindowViewModel>().AsAllContracts();
        Bind<ItemProductInfoWindowViewModel>().AsAllContracts();
        Bind<FacebookConnectPopupViewModel>().AsAllContracts();
        Bind<SpecialOfferPreviewPanelViewModel>().AsAllContracts();
        Bind<SpecialOfferPopupViewModel>().AsAllContracts();
        Bind<SpecialOfferItemContentDetailsPopupViewModel>().AsAllContracts();
        Bind<SpecialOfferEquipmentItemContentDetailsPopupViewModel>().AsAllContracts();
        Bind<SpecialOfferCharacterContentDetailsPopupViewModel>().AsAllContracts();

        // No view uses this view-model, but it must exist as soon as the player enters the town, to open popups.
        Bind<SpecialOffersViewModel>().AsSelf().AtStart();
    }
}
