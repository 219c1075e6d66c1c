using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Subscriptions;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>
/// Claims the reward of a subscription and immediately returns to the previous state. The reward window opens later, when the server has
/// responded.
/// </summary>
public sealed class ShowSubscriptionRewardState(ISubscriptionsModel subscriptions) : NestedState, IMainMenuState, IStepState
{
    private Transition? nextTransition;

    public static EventArgs RewardShowed { get; } = new("subscriptions_reward_showed");

    public override Type GetPendingStateType() => nextTransition?.ToState ?? GetType();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        nextTransition = args is BackStateLayerArgs back
            ? new Transition(back.BackState)
            : throw new ArgumentException("BackStateLayerArgs is expected", nameof(args));
        subscriptions.OnRewardWait();
    }

    public override ITransition<IState>? Event(EventArgs args) => args.Is(RewardShowed) ? nextTransition : base.Event(args);
}
