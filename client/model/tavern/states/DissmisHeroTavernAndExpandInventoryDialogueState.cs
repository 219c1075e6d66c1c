/*
 * Combines a dismissal with a warehouse expansion, using the base class for the expansion
 * dialogue. GetItemsForUnload names the equipment that needs room, and DoActionAndExpand receives
 * the upgrades needed for each InventoryState. Closing the window leads to TavernEntryState.
 */
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>
/// Asks for confirmation before the player dismisses the current hero and pays for the additional warehouse room that the hero's equipment
/// needs.
/// </summary>
public sealed class DissmisHeroTavernAndExpandInventoryDialogueState(
    IMessageWithPriceInfo messageInfo, IWarehouseModel warehouse, IWallet wallet, ITavernModel tavern, ILocalization localization)
    : ExpandInventoryDialogueState(messageInfo, warehouse, wallet)
{
    protected override ITransition<IState> CloseTransition => new Transition<TavernEntryState>();

    protected override string AcceptTextKey => "dismiss_button_accept";

    protected override string DeclineTextKey => "dismiss_button_decline";

    protected override bool IsFinal => true;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        // The hero's name is set before Show, so that it is in place when the text that uses it is
        // shown.
        MessageInfo.SetArgsForText(HeroNames.Show(tavern.CurrentHero.Value?.Name, localization));
        MessageInfo.Show("dismiss", "confirmation_dismiss_hero_nospace");
    }

    protected override IEnumerable<IItem> GetItemsForUnload() => tavern.GetReturningEquipment();

    /// <summary>
    /// SpendPrice runs first, as an argument, and its result goes to the tavern together with the
    /// upgrades, so one call covers both the dismissal and the expansion.
    /// </summary>
    protected override void DoActionAndExpand(IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded) =>
        tavern.DismissHeroWithExpandInventory(upgradesQuantityNeeded, SpendPrice());
}
