namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface IGarageState : INestedState;

/// <summary>Shows the player's cars and their upgrades.</summary>
public sealed class GarageState : ClosableState, IGarageState
{
    public static EventArgs ForceReturnConfirmation { get; } = new("force_return_confirmation");
    public static EventArgs RenameCar { get; } = new("rename_car");
    public static EventArgs BuyCar { get; } = new("buy_car");
    public static EventArgs ToMissions { get; } = new("to_missions");
    public static EventArgs CarUpgrade { get; } = new("car_upgrade");
    public static EventArgs ExpeditionReturn { get; } = new("expeditionreturn");
    public static EventArgs Back { get; } = new("back");

    /// <summary>
    /// The display layer of the garage window. The initial value is 1, because a message window that opens the garage does not set a layer.
    /// </summary>
    public override int Layer { get; set; } = 1;

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ForceReturnConfirmation)) return Open<ForceReturnCarConfirmationState>();
        if (args.Is(RenameCar)) return Open<RenameCarState>();
        if (args.Is(BuyCar)) return Open<BuyCarState>();
        if (args.Is(ToMissions)) return Open<GarageToMissionsState>();
        if (args.Is(CarUpgrade)) return Open<UpgradeCarState>();
        if (args.Is(ExpeditionReturn)) return Open<ExpeditionReturnState>();
        if (args.Is(InputCarNameState.ToShopPopup)) return GoToShopState.OfferFrom(GetType());
        return args.Is(Back) ? GetBackTransition() : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<ExpeditionEntryState>();
}

/// <summary>Informs the player that the car is on a mission, and offers to open the missions.</summary>
public sealed class GarageToMissionsState(IMessageInfo messageInfo)
    : QuestionState<GarageExitToMissionsState, GarageState>(
        messageInfo, "general_confirmation", "expedition_garage_car_onmission", "question_to_jobs", "question_not_now");
