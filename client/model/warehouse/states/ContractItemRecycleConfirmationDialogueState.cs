using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

/// <summary>Asks for confirmation before the player recycles a contract, because he gets coins for it instead of a recruit.</summary>
public sealed class ContractItemRecycleConfirmationDialogueState(IMessageInfo messageInfo, IItemInfoWindowModelInternal itemWindow)
    : QuestionState<ItemInfoState, ItemInfoState>(
        messageInfo, "warehouse_contractitemrecycleconfirmation_title", "warehouse_contractitemrecycleconfirmation_message",
        "warehouse_contractitemrecycleconfirmation_accept", "dismiss_button_decline")
{
    protected override bool IsFinal => true;

    public override Type GetPendingStateType() => typeof(WarehouseEntryState);

    protected override void OnAccept() => itemWindow.ContractItemRecycleConfirmationDialogueAccept();

    protected override void OnDecline() => itemWindow.ContractItemRecycleConfirmationDialogueDecline();
}
