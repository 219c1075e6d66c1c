using Brassfold.Cinderlot.Model.Expedition;

namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface IInputCarNameState : INestedState;

/// <summary>The base class of the windows in which the player enters a name for a car and pays for it.</summary>
public abstract class InputCarNameState : PopupState, IInputCarNameState
{
    public static EventArgs ToShopPopup { get; } = new("ToShop");

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(ToShopPopup) ? GoToShopState.OfferFrom(GetType()) : base.Event(args);
}

/// <summary>The window in which the player buys and names another car.</summary>
public class BuyCarState(IGarageModel garage, IInputCarNameInfo info) : InputCarNameState
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        info.Show(
            "expedition_garage_carpurchase_label_main",
            "expedition_garage_carpurchase_buy_button",
            randomNameOnStart: true,
            garage.NewCarPrice.Value,
            garage.BuyNewCar);
    }
}

/// <summary>The window in which the player pays to rename a car.</summary>
public sealed class RenameCarState(IGarageModel garage, IInputCarNameInfo info) : InputCarNameState
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        info.Show(
            "expedition_garage_carname_label_main",
            "expedition_garage_carname_change_button",
            randomNameOnStart: false,
            garage.RenamePrice.Value,
            garage.RenameCar);
    }
}
