using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Sells the room in the warehouse that a hero's equipment needs, and dismisses him with it.</summary>
public sealed class DissmisHeroTavernAndExpandInventoryDialogueState(
    IMessageWithPriceInfo messageInfo, IWarehouseModel warehouse, IWallet wallet, ITavernModel tavern)
    : ExpandInventoryDialogueState(messageInfo, warehouse, wallet)
{
    protected override ITransition<IState> CloseTransition => new Transition<TavernEntryState>();

    protected override IEnumerable<IItem> GetItemsForUnload() => tavern.CurrentHero.Value?.Equipment.Values ?? [];

    protected override void DoActionAndExpand(IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded) =>
        tavern.DismissHeroWithExpandInventory(upgradesQuantityNeeded, SpendPrice());
}
