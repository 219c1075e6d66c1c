using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.LootSync;

namespace Brassfold.Cinderlot.Model.Fsm.LootSync;

/// <summary>Asks for confirmation before the player leaves the loot of a battle behind.</summary>
public sealed class LeaveLootDialogueState(IMessageInfo messageInfo, ILootSyncModel loot)
    : QuestionState<StayOnMapState, LootSyncState>(
        messageInfo, "general_confirmation", "combat_loot_leave_confirmation", "expedition_trunk_dump_accept", "combat_loot_leave_decline")
{
    public override Type GetPendingStateType() => typeof(CheckForLootState);

    protected override ITransition<IState> AcceptTransition => MoveOnMapState.Resume;

    protected override bool IsFinal => true;

    protected override void OnAccept() => loot.DiscardTrash();
}
