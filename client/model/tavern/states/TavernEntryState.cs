/*
 * Opens the tavern's windows from its main screen and tells the model to leave after a forced
 * exit. Event maps each request to one window, and a request that it does not know goes to
 * base.Event. OnEnter looks at the arguments of the transition: TavernAvailableMercenariesState
 * sends EntryArgs with the id of its ForceExit event, and only that id leads to tavern.Leave().
 */
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface ITavernEntryState : IEntryState, ITutorialState;

/// <summary>The main screen of the tavern, with the list of all heroes.</summary>
public sealed class TavernEntryState(ITavernModel tavern) : EntryState, ITavernEntryState
{
    public static EventArgs GoAvailableMercenaries { get; } = new("tavern_available_mercenaries");
    public static EventArgs GoFiltersDialog { get; } = new("tavern_filters_dialogue");
    public static EventArgs GoUpgradeTavernDialog { get; } = new("tavern_upgrade_dialogue");
    public static EventArgs GoHeroInfoDialog { get; } = new("tavern_go_hero_info_dialogue");
    /// <summary>
    /// TavernAvailableMercenariesState handles this event too, so both screens open the same dialog
    /// with one id.
    /// </summary>
    public static EventArgs GoPurchaseTavernCapacityDialog { get; } = new("tavern_go_purchase_tavern_capacity_state");
    public static EventArgs GoToGarageDialogue { get; } = new("tavern_go_to_garage_dialogue");
    public static EventArgs GoToMissioDialogue { get; } = new("tavern_go_to_mission_dialogue");
    public static EventArgs GoToHospitalDialogue { get; } = new("tavern_go_to_hospital_dialogue");
    /// <summary>
    /// The sender chooses among the three dismissal events. Event opens a different window for each
    /// and does not check the hero itself.
    /// </summary>
    public static EventArgs GoToDismissDialogHero { get; } = new("tavern_hero_info_go_dismiss_hero_state");
    public static EventArgs GoToDismissWithExpandInventoryDialogHero { get; } = new("tavern_hero_info_go_dismiss_hero_with_expand_state");
    public static EventArgs GoDismissHeroNotAvailableMessage { get; } = new("tavern_hero_info_go_dismiss_hero_not_available");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        // Null arguments and arguments of another type fail the pattern, so an ordinary return,
        // such as the back transition of the recruit list, does not call Leave.
        if (args is EntryArgs entry && entry.Id == TavernAvailableMercenariesState.ForceExit.Id) tavern.Leave();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(GoUpgradeTavernDialog)) return Open<UpgradeTavernDialogState>();
        if (args.Is(GoAvailableMercenaries)) return Open<TavernAvailableMercenariesState>();
        if (args.Is(GoPurchaseTavernCapacityDialog)) return Open<AddExtraTavernCapacityDialog>();
        if (args.Is(GoFiltersDialog)) return Open<TavernFilterDialogState>();
        if (args.Is(GoHeroInfoDialog)) return Open<HeroInfoDialogState>();
        if (args.Is(GoToGarageDialogue)) return Open<TavernToGarageState>();
        if (args.Is(GoToMissioDialogue)) return Open<TavernToMissionState>();
        if (args.Is(GoToHospitalDialogue)) return Open<TavernToHospitalDialogueState>();
        if (args.Is(GoToDismissDialogHero)) return Open<DismissHeroDialogState>();
        if (args.Is(GoDismissHeroNotAvailableMessage)) return Open<DismissHeroNotAvailableMessageState>();
        if (args.Is(GoToDismissWithExpandInventoryDialogHero)) return Open<DissmisHeroTavernAndExpandInventoryDialogueState>();
        return base.Event(args);
    }
}
