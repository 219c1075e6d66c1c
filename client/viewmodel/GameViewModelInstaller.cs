using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Films;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel;

/// <summary>Binds the game's view-models. The other parts of this class are in the folders of the features.</summary>
public sealed partial class GameViewModelInstaller : Installer
{
    protected override void InstallBindings()
    {
        InstallShared();
        InstallExpedition();
        InstallMap();
        InstallDowntown();
        InstallDailyQuests();
        InstallSettings();
        InstallTavern();
        InstallHospital();
        InstallAvanpost();
        InstallShop();
        InstallManor();
        InstallItemInfo();
        InstallWarehouse();
        InstallWorkshop();
        InstallLoot();
        InstallConnection();
        InstallBattle();
        InstallArena();
        InstallReward();
        InstallTutorials();
        InstallDeveloperTools();
    }

    private void InstallShared()
    {
        Bind<GlobalBackViewModel>().AsAllContracts();
        Bind<PriceItemViewModelFactory>().AsAllContracts();
        Bind<ToastNotificationsViewModel>().AsAllContracts();
        Bind<PlayerCurrenciesViewModel>().AsAllContracts();
        Bind<PhantomCurrencyRecieverViewModel>().AsAllContracts();
        Bind<CurrencyRecieversMediator>().AsAllContracts();
        Bind<FlyingCurrenciesViewModel>().AsAllContracts();
        Bind<FilmViewModel>().AsSelf().AsAllContracts();
        Bind<DialogueWithPriceViewModel>().As<IDialogueWithPriceViewModel>().As<IViewModel>();
    }
}
