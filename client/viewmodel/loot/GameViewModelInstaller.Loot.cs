using Brassfold.Cinderlot.ViewModel.LootSync;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallLoot()
    {
        Bind<LootSyncViewModel>().AsAllContracts();
        Bind<InventorySyncViewModel>().AsAllContracts();
        Bind<ItemSyncInfoWindowViewModel>().AsAllContracts();
    }
}
