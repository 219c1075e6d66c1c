/*
 * Publishes the sorted queue on entry, which lets the view move the portraits, and stays until
 * QueueUpdateIsOver reports that they have arrived.
 */
using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.Model.Fsm.Battle;

public interface IUpdateQueueViewState : INestedState;

/// <summary>Waits until the portraits in the turn queue have moved to their new positions.</summary>
public sealed class UpdateQueueViewState(IStepQueueModel stepQueueModel) : FightState, IUpdateQueueViewState, IStepState
{
    public static EventArgs QueueUpdateIsOver { get; } = new("end_of_update_queue_view");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        stepQueueModel.UpdateViewInvoke();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(QueueUpdateIsOver)) return new Transition<EndOfCreatureStepState>();
        // If the movement ends while the window is open, CharInfoInBattleState receives
        // QueueUpdateIsOver and returns to EndOfCreatureStepState instead of this state.
        return args.Is(BattleState.CharInfoState) ? Open<CharInfoInBattleState>(0) : base.Event(args);
    }
}
