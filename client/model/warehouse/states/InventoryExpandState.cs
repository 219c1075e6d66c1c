/*
 * Lets the player confirm or dismiss the purchase of more room, and returns to the main warehouse
 * window on closing. The shared base shows the text, and each subclass only chooses which tab's
 * expansion the warehouse model pays for and requests. WarehouseModel fills in the price and the
 * amount before it sends the event that opens the window.
 */
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

/// <summary>Base class of the windows in which the player buys more room in one tab of the warehouse.</summary>
public abstract class InventoryExpandState(IMessageWithPriceInfo messageInfo)
    : DialogueWithPriceDowntownState(messageInfo)
{
    protected override ITransition<IState> CloseTransition => new Transition<WarehouseEntryState>();

    public override Type GetPendingStateType() => typeof(WarehouseEntryState);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show("warehouse_expand_label_main", "warehouse_expand_text");
    }
}

public sealed class EquipmentInventoryExpandState(IWarehouseModel warehouse, IMessageWithPriceInfo messageInfo)
    : InventoryExpandState(messageInfo)
{
    protected override void OnAccept() => warehouse.ExpandEquipmentInventoryCapacity();
}

public sealed class GeneralInventoryExpandState(IWarehouseModel warehouse, IMessageWithPriceInfo messageInfo)
    : InventoryExpandState(messageInfo)
{
    protected override void OnAccept() => warehouse.ExpandGeneralInventoryCapacity();
}
