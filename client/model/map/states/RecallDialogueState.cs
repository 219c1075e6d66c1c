using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

/// <summary>Asks the player whether he wants to go home when the car has stopped on the cell for the return to town.</summary>
public sealed class RecallDialogueState(IMessageInfo messageInfo, IMapModelInternal map) : DialogueState(messageInfo)
{
    protected override ITransition<IState> AcceptTransition => new Transition<MapExitToDowntownState>();
    protected override ITransition<IState> DeclineTransition => MoveOnMapState.Resume;

    protected override string AcceptTextKey => "map_exithome_accept";
    protected override string DeclineTextKey => "question_not_yet";

    public override Type GetPendingStateType() => typeof(CheckForLootState);

    public override void OnEnter(Args? args)
    {
        MessageInfo.Show("map_exithome_label_main", "map_exithome_message");
        map.MovementStopped.Set(true);
        base.OnEnter(args);
    }

    protected override void OnAccept() => map.Recall();
}
