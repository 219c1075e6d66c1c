using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallWarehouse()
    {
        Bind<WarehouseViewModel>().AsAllContracts();
        Bind<WarehouseItemInfoWindowViewModel>().AsAllContracts();
        Bind<SortingSelectWindowViewModel>().AsAllContracts();
        Bind<RecycleByRarityWindowViewModel>().AsAllContracts();
        Bind<WarehouseItemReforgeWindowViewModel>().AsAllContracts();
        Bind<WarehouseItemReforgeResultViewModel>().AsAllContracts();
        Bind<ReforgeNaniteSelectViewModel>().AsAllContracts();
        Bind<NaniteFilterViewModel>().AsAllContracts();
        Bind<TalismanWindowViewModel>().AsAllContracts();
    }
}
