using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

/// <summary>Asks for confirmation before the player recycles items whose resources do not fit into the storages.</summary>
public sealed class NotEnoughSpaceForRecycleDialogueState(
    IMessageInfo messageInfo,
    IWarehouseModelInternal warehouse,
    IRecycleByRarityWindowModelInternal rarityWindow,
    IItemInfoWindowModelInternal itemWindow) : DialogueState(messageInfo)
{
    private Type backState = typeof(WarehouseEntryState);

    // If the player accepts, the item may no longer exist afterwards. This transition must therefore not lead back to its window.
    protected override ITransition<IState> AcceptTransition =>
        backState == typeof(ItemInfoState) ? new Transition<WarehouseEntryState>() : DeclineTransition;

    protected override ITransition<IState> DeclineTransition => new Transition(backState);

    protected override string AcceptTextKey => "general_proceed";

    protected override string DeclineTextKey => "question_not_now";

    protected override bool IsFinal => true;

    private RecycleRetry Retry =>
        backState == typeof(ItemInfoState) ? itemWindow.RecycleRetry
        : backState == typeof(RecycleByRarityState) ? rarityWindow.RecycleRetry
        : warehouse.RecycleRetry;

    public override Type GetPendingStateType() => typeof(WarehouseEntryState);

    public override void OnEnter(Args? args)
    {
        backState = (args as BackStateLayerArgs)?.BackState ?? throw new ArgumentException(nameof(args));
        base.OnEnter(args);
        MessageInfo.Show("general_label_confirmation", "not_enough_space_for_resources");
    }

    protected override void OnAccept() => Retry.Accept();

    protected override void OnDecline() => Retry.Decline();
}
