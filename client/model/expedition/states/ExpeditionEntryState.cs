/*
 * Maps the events of the main expedition screen to the windows that open over it, such as the
 * garage, the hero selection and the warnings before departure. Each static event is a key that
 * Event compares with its argument, and the first match decides the transition. The warnings and
 * the fuel dialogues name this state as a place to go back to, so the player lands here again
 * after declining.
 */
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;

namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface IExpeditionEntryState : IEntryState, ITutorialState;

/// <summary>The main screen for expeditions, with the squad and the fuel for the next trip.</summary>
public sealed class ExpeditionEntryState : EntryState, IExpeditionEntryState
{
    public static EventArgs OpenGarage { get; } = new("expedition_open_garage");
    public static EventArgs NoFreeCar { get; } = new("expedition_no_free_car");
    public static EventArgs NoOneHero { get; } = new("expedition_no_one_hero");
    public static EventArgs NotFullCar { get; } = new("expedition_not_full_car");
    public static EventArgs OpenLocationSelection { get; } = new("expedition_open_location_selection");
    public static EventArgs OpenHeroSelection { get; } = new("expedition_open_hero_selection");
    public static EventArgs AddFuelConfirmation { get; } = new("expedition_addfuelconfirmation");
    public static EventArgs BuyBattleAnalyzer { get; } = new("expedition_buybattleanalyzer");
    public static EventArgs FuelAdsConfirmation { get; } = new("expedition_fuel_ads");

    public override ITransition<IState>? Event(EventArgs args)
    {
        // ExpeditionState.OnEnter also raises this event, right after it starts the nested machine
        // here, so another building's link to the garage depends on this branch.
        if (args.Is(OpenGarage)) return Open<GarageState>();
        if (args.Is(NoFreeCar)) return Open<NoFreeCarMessageState>();
        if (args.Is(NoOneHero)) return Open<NoOneHeroMessageState>();
        if (args.Is(NotFullCar)) return Open<NotFullCarMessageState>();
        if (args.Is(OpenLocationSelection)) return Open<SelectLocationState>();
        if (args.Is(OpenHeroSelection)) return Open<SelectHeroesExpeditionState>();
        if (args.Is(AddFuelConfirmation)) return Open<AddFuelDialogState>();
        if (args.Is(BuyBattleAnalyzer)) return Open<DowntownBuyBattleAnalyzerState>();
        // An event that matches none of the keys goes to the base class, whose result may be null.
        return args.Is(FuelAdsConfirmation) ? Open<FuelAdsConfirmationDialogueState>() : base.Event(args);
    }
}
