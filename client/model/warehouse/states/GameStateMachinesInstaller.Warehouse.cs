/*
 * Registers the warehouse's main states and binds its windows to the places in which they are
 * available. Most windows belong to WarehouseState alone. The talisman window and the valuable
 * loss question are also bound to BarState, so removing either binding would affect a second
 * place. A window added to the warehouse's event handlers needs a matching binding here.
 */
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallWarehouse()
    {
        BindState<WarehouseState>();
        BindState<WarehouseEntryState>();
        BindWindow<TalismanState>().In<BarState>().In<WarehouseState>();
        BindWindow<SortingSelectState>().In<WarehouseState>();
        BindWindow<EquipmentInventoryExpandState>().In<WarehouseState>();
        BindWindow<GeneralInventoryExpandState>().In<WarehouseState>();
        BindWindow<RecycleByRarityState>().In<WarehouseState>();
        BindWindow<ItemInfoState>().In<WarehouseState>();
        BindWindow<ItemReforgeState>().In<WarehouseState>();
        BindWindow<ItemReforgeResultState>().In<WarehouseState>();
        BindWindow<SelectNaniteState>().In<WarehouseState>();
        BindWindow<NaniteFilterState>().In<WarehouseState>();
        BindWindow<NotEnoughSpaceForRecycleDialogueState>().In<WarehouseState>();
        BindWindow<ValuableLossDialogueState>().In<WarehouseState>().In<BarState>();
        BindWindow<ContractItemRecycleConfirmationDialogueState>().In<WarehouseState>();
    }
}
