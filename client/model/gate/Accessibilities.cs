using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Subscriptions;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>A reward is queued.</summary>
public sealed class RewardAccessibility(IRewardModel rewards, ICraftResultWindowModel craftResult, INestedStateMachine windows)
    : BaseAccessibility(windows)
{
    public override Type State => typeof(IRewardAccessibleState);

    /// <summary>A reward would cover the piece that the player has just made.</summary>
    public override bool Check(Type toState) => (toState != typeof(CraftResultState) || craftResult.AwaitsReward) && base.Check(toState);

    public override void Apply()
    {
        craftResult.AwaitsReward = false;
        rewards.ApplyQueueReward();
        StateMachine.Event(NestedState.ToRewards);
    }

    protected override bool OpenRequire() => rewards.HasReward;
}

/// <summary>A talisman has gained stats.</summary>
public sealed class AddedStatsAccessibility(IAddedStatsWindowModel addedStats, INestedStateMachine windows)
    : BaseAccessibility(windows)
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
public sealed class QuestDialogueAccessibility(IQuestManager quests, INestedStateMachine windows) : BaseAccessibility(windows)
{
    public override Type State => typeof(IQuestDialogueAccessibleState);

    public override void Apply() => StateMachine.Event(NestedState.QuestDialogueStarted, requireTransition: false);

    protected override bool OpenRequire() => quests.IsDialogueRequested;
}

/// <summary>A subscription has its daily reward ready.</summary>
public sealed class SubscriptionAccessibility(ISubscriptionsModel subscriptions, INestedStateMachine windows)
    : BaseAccessibility(windows)
{
    public override Type State => typeof(ISubscriptionRewardAccessibleState);

    public override void Apply() => StateMachine.Event(DowntownEntryState.ShowSubscriptionReward);

    protected override bool OpenRequire() => subscriptions.IsAnySubscriptionsReady;
}

/// <summary>It is time to offer connecting the social account.</summary>
public sealed class ServiceConnectAccessibility(IServiceConnectOfferModel offer, INestedStateMachine windows)
    : BaseAccessibility(windows)
{
    public override Type State => typeof(IServiceConnectAccessibleState);

    public override void Apply() => offer.Show();

    protected override bool OpenRequire() => offer.MatchConditions();
}

/// <summary>A special offer is new, or due to be shown again.</summary>
public sealed class SpecialOfferAccessibility(IShopModel shop, ISubscriptionsModel subscriptions, INestedStateMachine windows)
    : BaseAccessibility(windows)
{
    public override Type State => typeof(ISpecialOfferAccessibleState);

    public override void Apply() => shop.ShowOffers?.Invoke();

    // What the player has bought comes before what he could buy.
    protected override bool OpenRequire() => !subscriptions.IsClaiming && (shop.CheckOffers?.Invoke() ?? false);
}

/// <summary>It is time to ask for a rating.</summary>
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

/// <summary>The promo-code window introduces itself.</summary>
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
