namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface IItemProductInfoState : INestedState;

/// <summary>Shows one common offer, in the town's shop or the arena's.</summary>
public sealed class ItemProductInfoState : PopupState, IItemProductInfoState
{
    public static EventArgs BuyHardPopup { get; } = new("buy_hard");

    /// <summary>The offer's reservation ends with the connection.</summary>
    public override Type GetPendingStateType() => GetBackTransition()?.ToState ?? GetType();

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(BuyHardPopup) ? Open<BuyHardState>(LayerArgs.Top) : base.Event(args);
}
