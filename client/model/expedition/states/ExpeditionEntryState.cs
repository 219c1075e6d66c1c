using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;

namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface IExpeditionEntryState : IEntryState, ITutorialState;

/// <summary>The squad and the fuel of the next expedition, with nothing open over them.</summary>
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
        if (args.Is(OpenGarage)) return Open<GarageState>(1);
        if (args.Is(NoFreeCar)) return Open<NoFreeCarMessageState>(1);
        if (args.Is(NoOneHero)) return Open<NoOneHeroMessageState>(1);
        if (args.Is(NotFullCar)) return Open<NotFullCarMessageState>(1);
        if (args.Is(OpenLocationSelection)) return Open<SelectLocationState>(1);
        if (args.Is(OpenHeroSelection)) return Open<SelectHeroesExpeditionState>(1);
        if (args.Is(AddFuelConfirmation)) return Open<AddFuelDialogState>(1);
        if (args.Is(BuyBattleAnalyzer)) return Open<DowntownBuyBattleAnalyzerState>(1);
        return args.Is(FuelAdsConfirmation) ? Open<FuelAdsConfirmationDialogueState>(1) : base.Event(args);
    }
}
