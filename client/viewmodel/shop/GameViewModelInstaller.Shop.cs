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

        // No view asks for it, but the pop-up gate does from the first moment in town.
        Bind<SpecialOffersViewModel>().AsSelf().AtStart();
    }
}
