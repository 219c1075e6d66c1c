/*
 * Registers the town's view-models with the container: the buildings, the town itself, and the
 * header and footer panels. The building classes take IDowntownViewModel, and the footer and
 * currencies panel take IMainscreenViewModel, so those two bindings support the others.
 */
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Mainscreen;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallDowntown()
    {
        Bind<ArenaBuildingViewModel>().AsAllContracts();
        Bind<HospitalBuildingViewModel>().AsAllContracts();
        Bind<AvanpostBuildingViewModel>().AsAllContracts();
        Bind<BarBuildingViewModel>().AsAllContracts();
        Bind<ManorBuildingViewModel>().AsAllContracts();
        Bind<MarketBuildingViewModel>().AsAllContracts();
        Bind<WarehouseBuildingViewModel>().AsAllContracts();
        Bind<WorkshopBuildingViewModel>().AsAllContracts();
        // This class is also ITickable, and its car flags change only in Tick, so a binding to
        // IExpeditionBuildingViewModel alone would not be enough.
        Bind<ExpeditionBuildingViewModel>().AsAllContracts();
        Bind<MissionsBuildingViewModel>().AsAllContracts();
        Bind<DowntownViewModel>().AsAllContracts();
        Bind<MainscreenViewModel>().AsAllContracts();
        Bind<MainscreenHeaderResourcesPanelViewModel>().AsAllContracts();
        Bind<MainscreenHeaderCurrenciesPanelViewModel>().AsAllContracts();
        Bind<MainscreenFooterViewModel>().AsAllContracts();
    }
}
