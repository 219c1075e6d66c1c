using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

/// <summary>Makes sure that the player wants to recycle his best gear with the rest, since one press takes all of it.</summary>
public sealed class RecycleBestGearDialogueState(IMessageInfo messageInfo, IRecycleByRarityWindowModelInternal window)
    : QuestionState<RecycleByRarityState, RecycleByRarityState>(
        messageInfo, "general_label_confirmation", "warehouse_recycle_best_gear", "disassemble", "question_not_now")
{
    protected override bool IsFinal => true;

    public override Type GetPendingStateType() => typeof(WarehouseEntryState);

    protected override void OnAccept() => window.RecycleRetry.Accept();

    protected override void OnDecline() => window.RecycleRetry.Decline();
}
