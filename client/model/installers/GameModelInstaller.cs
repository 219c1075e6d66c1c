using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Installers;

/// <summary>Registers the game's models. Most features register their own models in their folders.</summary>
public sealed partial class GameModelInstaller : Installer
{
    protected override void InstallBindings()
    {
        InstallFoundation();
        InstallSession();
        InstallAnalytics();
        InstallDowntown();
        InstallNotifications();
        InstallBattle();
        InstallArena();
        InstallExpedition();
        InstallMap();
        InstallManor();
        InstallTavern();
        InstallHospital();
        InstallShop();
        InstallAvanpost();
        InstallWarehouse();
        InstallWorkshop();
        InstallLoot();
        InstallDeveloperTools();
    }

    private void InstallFoundation()
    {
        Bind<ResponseHandlerModel>().AsSelf();
        Bind<Localization>().AsAllContracts();
        Bind<IMessageInfo, MessageInfo>();
        Bind<IMessageWithPriceInfo, MessageWithPriceInfo>();
        Bind<PlayerCurrenciesModel>().AsAllContracts();
        Bind<Wallet>().AsAllContracts();
        Bind<CreatureConstants>().AsAllContracts();
        Bind<AffixesDatabaseModel>().AsAllContracts();
        Bind<ChestContentDatabaseModel>().AsAllContracts();
        Bind<IDropPoolModel, DropPoolModel>();
        Bind<IItemInfoModel, ItemInfoModel>();
        Bind<RewardModel>().AsAllContracts();
        Bind<AddedStatsWindowModel>().AsAllContracts();
        Bind<NewNotificationProvider>().AsAllContracts();
    }
}
