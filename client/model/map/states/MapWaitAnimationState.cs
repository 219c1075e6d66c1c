using Brassfold.Cinderlot.Model.Fsm.LootSync;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

/// <summary>Waits until an animation on the map has ended. Then leads to the state that its entry arguments contain.</summary>
public sealed class MapWaitAnimationState : NestedState, IStepState
{
    private Transition? nextTransition;

    public static EventArgs AnimationDone { get; } = new("animation_done");

    /// <summary>
    /// Returns the state after a reconnect. It leads to another check of the car's cell, so that a monster beside the car attacks again.
    /// </summary>
    public override Type GetPendingStateType() => typeof(CheckForLootState);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is BackStateLayerArgs next) nextTransition = new Transition(next.BackState);
    }

    public override ITransition<IState>? Event(EventArgs args) => args.Is(AnimationDone) ? nextTransition : base.Event(args);
}
