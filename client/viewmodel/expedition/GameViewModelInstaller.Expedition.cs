using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallExpedition()
    {
        Bind<ExpeditionViewModel>().AsAllContracts();
        Bind<SelectHeroesViewModel>().AsAllContracts();
        Bind<LocationsViewModel>().AsAllContracts();
        Bind<GarageViewModel>().AsAllContracts();
        Bind<InputCarNameViewModel>().AsAllContracts();
        Bind<CarUpgradeCraftWindowViewModel>().AsAllContracts();
        Bind<ReturnPopup>().AsAllContracts();
    }
}
