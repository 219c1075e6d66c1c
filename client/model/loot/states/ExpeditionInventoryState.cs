using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.Fsm.LootSync;

public interface IExpeditionInventoryState : INestedState;

/// <summary>The trunk as it is seen from the camp, beside what the player throws out.</summary>
public sealed class ExpeditionInventoryState : NestedState, IExpeditionInventoryState
{
    public static EventArgs ItemInfo { get; } = new("inventory_item_info");
    public static EventArgs DiscardDialogue { get; } = new("discard_trash_dialogue");

    public override Type GetPendingStateType() => typeof(CampingState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(LootSyncState.Leave)) return new Transition<CampingState>();
        if (args.Is(ItemInfo)) return Open<ItemSyncInfoState>(2);

        return args.Is(DiscardDialogue) ? Open<DiscardTrashDialogueState>(2) : base.Event(args);
    }
}
