using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Reward;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>A reward is queued.</summary>
public sealed class RewardAccessibility(IRewardModel rewards, INestedStateMachine stateMachine) : BaseAccessibility(stateMachine)
{
    public override Type State => typeof(IRewardAccessibleState);

    public override void Apply()
    {
        rewards.ApplyQueueReward();
        StateMachine.Event(NestedState.ToRewards);
    }

    protected override bool OpenRequire() => rewards.HasReward;
}

/// <summary>A talisman has gained stats.</summary>
public sealed class AddedStatsAccessibility(IAddedStatsWindowModel addedStats, INestedStateMachine stateMachine)
    : BaseAccessibility(stateMachine)
{
    public override Type State => typeof(IAddedStatsAccessibleState);

    /// <summary>The next entry waits until the player has closed the one on screen.</summary>
    public override bool Check(Type toState) => toState != typeof(AddedStatsState) && base.Check(toState);

    public override void Apply()
    {
        addedStats.ApplyAddedStats();
        StateMachine.Event(NestedState.ToAddedStats);
    }

    protected override bool OpenRequire() => addedStats.HasReward;
}

/// <summary>A quest wants to talk.</summary>
public sealed class QuestDialogueAccessibility(IQuestManager quests, INestedStateMachine stateMachine) : BaseAccessibility(stateMachine)
{
    public override Type State => typeof(IQuestDialogueAccessibleState);

    public override void Apply() => StateMachine.Event(NestedState.QuestDialogueStarted, requireTransition: false);

    protected override bool OpenRequire() => quests.IsDialogueRequested;
}

/// <summary>It is time to ask for a rating.</summary>
public sealed class RateUsAccessibility(IRateUsModel rateUs, INestedStateMachine stateMachine) : BaseAccessibility(stateMachine)
{
    public override Type State => typeof(IRateUsAccessibleState);

    public override void Apply()
    {
        StateMachine.Event(NestedState.ToRateUs);
        rateUs.ShowingDone();
    }

    protected override bool OpenRequire() => rateUs.ShowingRequire();
}

/// <summary>The promo-code window introduces itself.</summary>
public sealed class PromocodeAccessibility(IPromocodeModel promocode, INestedStateMachine stateMachine) : BaseAccessibility(stateMachine)
{
    public override Type State => typeof(IPromocodeAccessibleState);

    public override void Apply()
    {
        promocode.OpenDone();
        StateMachine.Event(NestedState.ToPromocode);
    }

    protected override bool OpenRequire() => promocode.OpenRequire;
}
