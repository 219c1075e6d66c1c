using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

/// <summary>
/// The window in which the player buys the warehouse room that a car's loot needs. After the purchase, the car is unloaded.
/// </summary>
public sealed class UnloadWithExpandInventoryDialogueState(
    IMessageWithPriceInfo messageInfo, IWarehouseModel warehouse, IWallet wallet, IGarageModel garage)
    : ExpandInventoryDialogueState(messageInfo, warehouse, wallet)
{
    private Transition? nextTransition;

    protected override ITransition<IState> CloseTransition => new Transition<ExpeditionReturnState>();

    /// <summary>The transition after the purchase. It skips the window with the loot, because the car is then being unloaded.</summary>
    protected override ITransition<IState>? AcceptTransition => nextTransition;

    protected override string AcceptTextKey => "expedition_return_garage_expand_yes";

    public override void OnEnter(Args? args)
    {
        if (args is BackStateLayerArgs back) nextTransition = new Transition(back.BackState);
        base.OnEnter(args);
        MessageInfo.Show("expedition_return_garage_expand_label_main", "expedition_return_garage_expand_text");
    }

    protected override IEnumerable<IItem> GetItemsForUnload() => garage.AllCars[garage.ReturnPopupCarIndex].Trunk.Items;

    protected override void DoActionAndExpand(IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded) =>
        garage.UnloadCarWithInventoryExpand(garage.ReturnPopupCarIndex, upgradesQuantityNeeded, SpendPrice());
}
