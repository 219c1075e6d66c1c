using Brassfold.Cinderlot.Model.Fsm.Warehouse;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallWarehouse()
    {
        BindState<WarehouseState>();
        BindState<WarehouseEntryState>();
        BindState<TalismanState>();
        BindWarehouseWindow<SortingSelectState>();
        BindWarehouseWindow<EquipmentInventoryExpandState>();
        BindWarehouseWindow<GeneralInventoryExpandState>();
        BindWarehouseWindow<RecycleByRarityState>();
        BindWarehouseWindow<ItemInfoState>();
        BindWarehouseWindow<ItemReforgeState>();
        BindWarehouseWindow<ItemReforgeResultState>();
        BindWarehouseWindow<SelectNaniteState>();
        BindWarehouseWindow<NaniteFilterState>();
        BindWarehouseWindow<NotEnoughSpaceForRecycleDialogueState>();
        BindWarehouseWindow<ContractItemRecycleConfirmationDialogueState>();
    }

    private void BindWarehouseWindow<TState>() where TState : class, IWarehouseWindowState => Bind<TState>().As<IWarehouseWindowState>();
}
