/*
 * Routes the events of the recruit list to the window that each one opens, and returns to
 * TavernEntryState when the list closes. PurchaseMercenaryState and SkillInfoInRecruitsDialogState
 * lead back here when they close. Two transitions here lead to the entry state: the plain back
 * transition, and the one for ForceExit, which carries an id that makes the entry state call Leave
 * on the tavern model.
 */
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface ITavernAvailableMercenariesState : INestedState, ITutorialState, IRewardAccessibleState;

/// <summary>The window that lists the recruits.</summary>
public sealed class TavernAvailableMercenariesState(ITavernRecrutingModelInternal recruiting)
    : ClosableState, ITavernAvailableMercenariesState
{
    public static EventArgs GoConfirmationAds { get; } = new("tavern_confirmation_ads");
    public static EventArgs GoPurchaseMercenary { get; } = new("tavern_go_purchase_mercanary_state");
    public static EventArgs GoSkillInfoDialog { get; } = new("tavern_go_skill_info_state");
    public static EventArgs UpdateChansesAndRefhreshPanels { get; } = new("UpdateChansesAndRefhreshPanels");
    public static EventArgs GoContractSelect { get; } = new("tavern_gocontractselect");
    public static EventArgs GoShopPopup { get; } = new("tavern_goshoppopup");
    public static EventArgs ForceExit { get; } = new("force_exit");

    public override ITransition<IState>? Event(EventArgs args)
    {
        // No return follows, because the refresh is a call to the model and opens no window. The
        // event then passes the checks below and reaches base.Event.
        if (args.Is(UpdateChansesAndRefhreshPanels)) recruiting.UpdateChansesAndRefhreshPanels();

        if (args.Is(TavernEntryState.GoPurchaseTavernCapacityDialog)) return Open<AddExtraTavernCapacityDialog>();
        if (args.Is(GoPurchaseMercenary)) return Open<PurchaseMercenaryState>();
        if (args.Is(GoConfirmationAds)) return Open<ConfirmationAds>();
        if (args.Is(GoSkillInfoDialog)) return Open<SkillInfoInRecruitsDialogState>();
        if (args.Is(NestedState.ToRewards)) return Open<RewardState>();
        if (args.Is(ValuableLossDialogueState.Ask)) return Open<ValuableLossDialogueState>();
        if (args.Is(GoContractSelect)) return Open<ContractSelectState>();
        // TavernEntryState.OnEnter compares this id with ForceExit.Id. Without the arguments, the
        // main screen would appear but tavern.Leave() would not be called.
        if (args.Is(ForceExit)) return new Transition<TavernEntryState, EntryArgs>(new(ForceExit.Id));
        return args.Is(GoShopPopup) ? GoToShopState.OfferFrom(GetType()) : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<TavernEntryState>();
}
