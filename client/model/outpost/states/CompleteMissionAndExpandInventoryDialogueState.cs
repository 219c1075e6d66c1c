using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>
/// The window in which the player buys more warehouse room for the reward of a mission. After the purchase, he receives the reward.
/// </summary>
public sealed class CompleteMissionAndExpandInventoryDialogueState(
    IMessageWithPriceInfo messageInfo, IWarehouseModel warehouse, IWallet wallet, IAvanpostModel avanpost)
    : ExpandInventoryDialogueState(messageInfo, warehouse, wallet)
{
    protected override ITransition<IState> CloseTransition => new Transition<ActiveMissionsState>();

    public override Type GetPendingStateType() => typeof(ActiveMissionsState);

    protected override IEnumerable<IItem> GetItemsForUnload() => avanpost.SelectedMissionForComplete!.Items;

    protected override void DoActionAndExpand(IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded) =>
        avanpost.CompleteMissionAndExpandInventroy(avanpost.SelectedMissionForComplete!, upgradesQuantityNeeded, SpendPrice());
}
