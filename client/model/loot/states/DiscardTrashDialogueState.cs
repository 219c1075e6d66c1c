using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.LootSync;

namespace Brassfold.Cinderlot.Model.Fsm.LootSync;

public interface IDiscardTrashDialogueState : IDialogueState;

/// <summary>Asks before what was taken out of the trunk is left behind.</summary>
public sealed class DiscardTrashDialogueState(IMessageInfo messageInfo, ILootSyncModel loot)
    : QuestionState<CampingState, ExpeditionInventoryState>(messageInfo, "general_confirmation", "expedition_trunk_dump_confirmation"),
        IDiscardTrashDialogueState
{
    public override Type GetPendingStateType() => typeof(CampingState);

    protected override void OnAccept() => loot.DiscardTrash();
}
