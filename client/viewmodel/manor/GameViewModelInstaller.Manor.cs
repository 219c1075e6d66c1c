using Brassfold.Cinderlot.ViewModel.Manor;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallManor()
    {
        Bind<ManorViewModel>().AsAllContracts();
        Bind<ManorUpgradePopupViewModel>().AsAllContracts();
        Bind<ManorStorageUpgradePopupViewModel>().AsAllContracts();
    }
}
