/*
 * Registers the models of the warehouse and its item windows in the game's bindings;
 * LossConfirmation is bound as itself, the others through AsAllContracts.
 */
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallWarehouse()
    {
        Bind<WarehouseModel>().AsAllContracts();
        Bind<ItemInfoWindowModel>().AsAllContracts();
        Bind<ItemReforgeModel>().AsAllContracts();
        Bind<RecycleByRarityWindowModel>().AsAllContracts();
        Bind<RecycleResultReceivedModel>().AsAllContracts();
        Bind<SortingSelectWindowModel>().AsAllContracts();
        Bind<TalismanWindowModel>().AsAllContracts();
        Bind<LossConfirmation>().AsSelf();
    }
}
