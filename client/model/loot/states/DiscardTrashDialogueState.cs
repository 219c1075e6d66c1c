using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.LootSync;

namespace Brassfold.Cinderlot.Model.Fsm.LootSync;

public interface IDiscardTrashDialogueState : IDialogueState;

/// <summary>Asks for confirmation before the player leaves the items behind that he has removed from the trunk.</summary>
public sealed class DiscardTrashDialogueState(IMessageInfo messageInfo, ILootSyncModel loot)
    : QuestionState<CampingState, ExpeditionInventoryState>(messageInfo, "general_confirmation", "expedition_trunk_dump_confirmation",
        "expedition_trunk_dump_accept", "expedition_trunk_dump_decline"),
        IDiscardTrashDialogueState
{
    public override Type GetPendingStateType() => typeof(CampingState);

    protected override bool IsFinal => true;

    protected override void OnAccept() => loot.DiscardTrash();
}
