using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Subscriptions;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Opens the reward window when a reward is waiting.</summary>
public sealed class RewardAccessibility(IRewardModel rewards, ICraftResultWindowModel craftResult, INestedStateMachine windows)
    : BaseAccessibility(windows)
{
    public override Type State => typeof(IRewardAccessibleState);

    /// <summary>
    /// Returns whether a reward may open in this state. It must wait while the window with a crafted item is open, because it would cover
    /// the item. The only exception is a tutorial that has locked this window until the player receives the reward.
    /// </summary>
    public override bool Check(Type toState) => (toState != typeof(CraftResultState) || craftResult.AwaitsReward) && base.Check(toState);

    public override void Apply()
    {
        craftResult.AwaitsReward = false;
        rewards.ApplyQueueReward();
        StateMachine.Event(NestedState.ToRewards);
    }

    protected override bool OpenRequire() => rewards.HasReward;
}

/// <summary>Opens the window with new stats when a talisman has gained some.</summary>
public sealed class AddedStatsAccessibility(IAddedStatsWindowModel addedStats, INestedStateMachine windows)
    : BaseAccessibility(windows)
{
    public override Type State => typeof(IAddedStatsAccessibleState);

    /// <summary>
    /// Returns whether the window with new stats may open in this state. If it is already open, the stats of the next upgrade must wait.
    /// </summary>
    public override bool Check(Type toState) => toState != typeof(AddedStatsState) && base.Check(toState);

    public override void Apply()
    {
        addedStats.ApplyAddedStats();
        StateMachine.Event(NestedState.ToAddedStats);
    }

    protected override bool OpenRequire() => addedStats.HasReward;
}

/// <summary>Opens the dialogue that a quest has requested.</summary>
public sealed class QuestDialogueAccessibility(IQuestManager quests, INestedStateMachine windows) : BaseAccessibility(windows)
{
    public override Type State => typeof(IQuestDialogueAccessibleState);

    public override void Apply() => StateMachine.Event(NestedState.QuestDialogueStarted, requireTransition: false);

    protected override bool OpenRequire() => quests.IsDialogueRequested;
}

/// <summary>Claims the daily reward of a subscription when it is ready.</summary>
public sealed class SubscriptionAccessibility(ISubscriptionsModel subscriptions, INestedStateMachine windows)
    : BaseAccessibility(windows)
{
    public override Type State => typeof(ISubscriptionRewardAccessibleState);

    public override void Apply() => StateMachine.Event(DowntownEntryState.ShowSubscriptionReward);

    protected override bool OpenRequire() => subscriptions.IsAnySubscriptionsReady;
}

/// <summary>Offers to connect a social account, at most once a day. At present, these offers are disabled for all players.</summary>
public sealed class ServiceConnectAccessibility(IServiceConnectOfferModel offer, INestedStateMachine windows)
    : BaseAccessibility(windows)
{
    public override Type State => typeof(IServiceConnectAccessibleState);

    public override void Apply() => offer.Show();

    protected override bool OpenRequire() => offer.MatchConditions();
}

/// <summary>Shows special offers when they are new or due to be shown again.</summary>
public sealed class SpecialOfferAccessibility(IShopModel shop, ISubscriptionsModel subscriptions, INestedStateMachine windows)
    : BaseAccessibility(windows)
{
    public override Type State => typeof(ISpecialOfferAccessibleState);

    public override void Apply() => shop.ShowOffers?.Invoke();

    // Rewards that the player has already bought come before new offers.
    protected override bool OpenRequire() => !subscriptions.IsClaiming && (shop.CheckOffers?.Invoke() ?? false);
}

/// <summary>
/// Asks the player to rate the game. The question is repeated at increasing intervals until the player opens the page for ratings.
/// </summary>
public sealed class RateUsAccessibility(IRateUsModel rateUs, INestedStateMachine windows) : BaseAccessibility(windows)
{
    public override Type State => typeof(IRateUsAccessibleState);

    public override void Apply()
    {
        StateMachine.Event(NestedState.ToRateUs);
        rateUs.ShowingDone();
    }

    protected override bool OpenRequire() => rateUs.ShowingRequire();
}

/// <summary>Opens the window for promo codes after the tutorial about hiring heroes.</summary>
public sealed class PromocodeAccessibility(IPromocodeModel promocode, INestedStateMachine windows) : BaseAccessibility(windows)
{
    public override Type State => typeof(IPromocodeAccessibleState);

    public override void Apply()
    {
        promocode.OpenDone();
        StateMachine.Event(NestedState.ToPromocode);
    }

    protected override bool OpenRequire() => promocode.OpenRequire;
}
