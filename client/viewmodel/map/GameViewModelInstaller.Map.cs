using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Map.FuelDistillationPopup;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallMap()
    {
        Bind<MapViewModel>().AsAllContracts();
        Bind<LocationViewModel>().AsAllContracts();
        Bind<QuestGuide>().AsSelf().AsAllContracts();
        Bind<CampingPopupViewModel>().AsAllContracts();
        Bind<OutOfFuelPopupViewModel>().AsAllContracts();
        Bind<EvacuationPopupViewModel>().AsAllContracts();
        Bind<FuelDistillationPopupViewModel>().AsAllContracts();
    }
}
