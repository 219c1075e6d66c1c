using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Subscriptions;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallShop()
    {
        Bind<ShopModel>().As<IShopModel>().As<IShopModelInternal>().As<ITickable>();
        Bind<NoStore>().As<IStore>();
        Bind<OfferInfoPopupModel>().AsAllContracts();
        Bind<SpecialOfferPopupModel>().AsAllContracts();
        Bind<SubscriptionsModel>().AsAllContracts();
        Bind<ServiceConnectOfferModel>().AsAllContracts();
    }
}
