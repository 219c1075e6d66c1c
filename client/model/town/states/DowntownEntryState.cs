/*
 * Maps the events of the town screen to the windows and screens that they open. Some events are
 * declared here and others come from NestedState, whose events other states such as
 * TavernAvailableMercenariesState handle as well. Event tests them one after another and returns
 * the transition of the first match. An event that matches nothing goes to base.Event. The class
 * keeps no data of its own beyond the static events.
 */
using Brassfold.Cinderlot.Model.Fsm.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.Model.Fsm.Quests;
using Brassfold.Cinderlot.Model.Fsm.RateUs;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

/// <summary>
/// Several of these interfaces have a counterpart in Event, for example IRateUsAccessibleState and
/// the check for NestedState.ToRateUs, so look at both when you change one.
/// </summary>
public interface IDowntownEntryState : IEntryState, IRewardAccessibleState, IAddedStatsAccessibleState, IQuestDialogueAccessibleState,
    ISubscriptionRewardAccessibleState, IRateUsAccessibleState, ISpecialOfferAccessibleState, IPromocodeAccessibleState,
    IOnEventAccessableState;

/// <summary>The town without an open window.</summary>
public sealed class DowntownEntryState : EntryState, IDowntownEntryState
{
    public static EventArgs OpenSettings { get; } = new("downtown_opensettings");

    public static EventArgs OpenQuestLog { get; } = new("downtown_openquestlog");

    public static EventArgs OpenLeaderboard { get; } = new("downtown_openleaderboard");

    public static EventArgs OpenAvanpost { get; } = new("downtown_openavanpost");

    public static EventArgs OpenSpecialOfferPopup { get; } = new("common_showspecialofferpopup");

    public static EventArgs CurrencyAdConfirmation { get; } = new("downtown_hard_currency_ad_confirm");

    public static EventArgs ServiceConnectOfferFacebook { get; } = new("downtown_serviceconnectfacebook");

    public static EventArgs ExpeditionReturn { get; } = new("expeditionreturn");

    public static EventArgs ShowSubscriptionReward { get; } = new("downtown_showsubscriptionreward");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(NestedState.ToRewards)) return Open<RewardState>();
        if (args.Is(NestedState.QuestDialogueStarted)) return Open<QuestDialogueState>();
        if (args.Is(NestedState.ToAddedStats)) return Open<AddedStatsState>();
        if (args.Is(NestedState.ToRateUs)) return Open<RateUsState>(2);
        if (args.Is(NestedState.ToPromocode)) return Open<PromocodeState>(2);
        // The settings are entered by a transition created directly, while the other branches of
        // this method go through Open.
        if (args.Is(OpenSettings)) return new Transition<SettingsState>();
        if (args.Is(OpenQuestLog)) return Open<QuestLogState>();
        if (args.Is(OpenLeaderboard)) return Open<GlobalLeaderboardState>(0);

        if (args.Is(OpenAvanpost)) return Open<AvanpostState>();
        // The event speaks of a special offer in general, but the window it opens is
        // StarterPack2State in every case.
        if (args.Is(OpenSpecialOfferPopup)) return Open<StarterPack2State>();
        if (args.Is(CurrencyAdConfirmation)) return Open<CurrencyAdConfirmationDialogueState>();
        if (args.Is(ServiceConnectOfferFacebook)) return Open<ServiceOfferFacebookPopupState>();
        if (args.Is(ShowSubscriptionReward)) return Open<ShowSubscriptionRewardState>(2);

        if (args.Is(ExpeditionReturn)) return Open<ExpeditionReturnState>(2);
        return base.Event(args);
    }
}
