using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.Fsm.LootSync;

public interface ILootSyncState : INestedState;

/// <summary>Shows the loot of a battle beside the trunk.</summary>
public sealed class LootSyncState : NestedState, ILootSyncState, ITutorialState
{
    public static EventArgs Leave { get; } = new("leave");
    public static EventArgs AskToLeave { get; } = new("ask_to_leave");

    /// <summary>
    /// Returns the state after a reconnect. It is the state that requests the loot again, because the server rejects changes to loot that
    /// it no longer has.
    /// </summary>
    public override Type GetPendingStateType() => typeof(CheckForLootState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Leave)) return MoveOnMapState.Resume;
        if (args.Is(AskToLeave)) return Open<LeaveLootDialogueState>(2);

        return args.Is(ExpeditionInventoryState.ItemInfo) ? Open<ItemSyncInfoState>(2) : base.Event(args);
    }
}
