/*
 * Routes the events of the item window to the dialogues and windows that can follow it, and
 * remembers where closing leads. OnEnter takes the return window from its arguments, and
 * GetBackTransition uses it. Events that are not recognised here go to the base class.
 */
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

public interface IItemInfoState : INestedState;

/// <summary>The window with the details and actions of one warehouse item, or of a nanite for a reforge.</summary>
public sealed class ItemInfoState(IItemInfoWindowModel itemWindow)
    : WarehouseWindowState<WarehouseEntryState>, IItemInfoState, IRewardAccessibleState, ITutorialState
{
    public static EventArgs NotEnoughSpaceForRecycle { get; } = new("item_info_notenoughstapceforrecycle");
    public static EventArgs ContractItemRecycleConfirmation { get; } = new("iteminfo_contractitemrecycleconfirmation");
    public static EventArgs ShowTalismanInfo { get; } = new("warehouseentry_showtalismaninfo");
    public static EventArgs ShowItemReforge { get; } = new("warehouseentry_showitemreforge");

    private Type BackState { get; set; } = typeof(WarehouseEntryState);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        // Assigned on each entry, so that a return window from an earlier visit is not reused.
        // Without layer arguments, closing leads to the main warehouse window.
        BackState = (args as BackStateLayerArgs)?.BackState ?? typeof(WarehouseEntryState);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        // The dialogue picks the RecycleRetry of the item window when its back state is this type.
        if (args.Is(NotEnoughSpaceForRecycle)) return Open<NotEnoughSpaceForRecycleDialogueState>();
        if (args.Is(ValuableLossDialogueState.Ask)) return Open<ValuableLossDialogueState>();
        if (args.Is(ContractItemRecycleConfirmation)) return Open<ContractItemRecycleConfirmationDialogueState>();
        // The talisman window returns to the item list and not to this window. TalismanState also
        // compares its back transition with this type to tell the warehouse from the tavern.
        if (args.Is(ShowTalismanInfo)) return Open<TalismanState>(typeof(WarehouseEntryState), 1);
        if (args.Is(ShowItemReforge)) return Open<ItemReforgeState>(1);
        if (args.Is(BaseItemInfoModel.ToDropInfo)) return Open<DropInfoState>(1);
        if (!args.Is(NestedState.ToRewards)) return base.Event(args);

        // Without a displayed item there is nothing to come back to, so the rewards then return to
        // the item list.
        return Open<RewardState>(itemWindow.Item.Value is null ? typeof(WarehouseEntryState) : GetType(), 1);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition(BackState);
}
