using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.LootSync;

namespace Brassfold.Cinderlot.Model.Fsm.LootSync;

public interface IExpeditionInventoryState : INestedState;

/// <summary>Shows the trunk in the camp, beside the items that the player removes from it.</summary>
public sealed class ExpeditionInventoryState(ILootSyncModel loot) : ClosableState, IExpeditionInventoryState
{
    public static EventArgs ItemInfo { get; } = new("inventory_item_info");
    public static EventArgs DiscardDialogue { get; } = new("discard_trash_dialogue");

    public override Type GetPendingStateType() => typeof(CampingState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(LootSyncState.Leave)) return new Transition<CampingState>();
        if (args.Is(ItemInfo)) return Open<ItemSyncInfoState>();

        return args.Is(DiscardDialogue) ? Open<DiscardTrashDialogueState>() : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() =>
        loot.Loot.Count == 0 ? new Transition<CampingState>() : Open<DiscardTrashDialogueState>();
}
