using Brassfold.Cinderlot.Model.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Reward;

public interface IRewardState : INestedState;

/// <summary>Shows a reward until the player takes it. The back button does nothing.</summary>
public sealed class RewardState : NestedState, IRewardState
{
    private Transition? backTransition;

    public static EventArgs TakeEvent => RewardModel.Take;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is BackStateLayerArgs back) backTransition = new Transition(back.BackState);
    }

    public override ITransition<IState>? Event(EventArgs args) => args.Is(TakeEvent) ? backTransition : base.Event(args);
}
