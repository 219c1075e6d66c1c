/*
 * Lets the charge item window open a confirmation for using or buying an item. BattleAnalyzerModel
 * stores the chosen key and the text, then raises one of the two events; the base class answers it
 * with the transition that its subclass supplies. The map and the town need separate subclasses
 * because each confirmation returns to the window of its own place.
 */
using Brassfold.Cinderlot.Model.Fsm.LootSync;

namespace Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;

public interface IBuyBattleAnalyzerState : INestedState;

/// <summary>Shows the items with which the player can charge the battle analyzer.</summary>
public abstract class BuyBattleAnalyzerState : PopupState, IBuyBattleAnalyzerState
{
    public static EventArgs UseConfirmationEvent { get; } = new("use_confirmation");
    public static EventArgs BuyConfirmationEvent { get; } = new("buy_confirmation");

    protected abstract ITransition<IState> UseConfirmationState { get; }
    protected abstract ITransition<IState> BuyConfirmationState { get; }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(UseConfirmationEvent)) return UseConfirmationState;
        return args.Is(BuyConfirmationEvent) ? BuyConfirmationState : base.Event(args);
    }
}

public sealed class MapBuyBattleAnalyzerState : BuyBattleAnalyzerState
{
    protected override ITransition<IState> UseConfirmationState => Open<MapUseBattleAnalyzerConfirmationState>();
    protected override ITransition<IState> BuyConfirmationState => Open<MapBuyBattleAnalyzerConfirmationState>();

    /// <summary>
    /// After a reconnect on the map, the player goes to the loot check instead of this list. The
    /// town window keeps the inherited choice.
    /// </summary>
    public override Type GetPendingStateType() => typeof(CheckForLootState);
}

public sealed class DowntownBuyBattleAnalyzerState : BuyBattleAnalyzerState
{
    protected override ITransition<IState> UseConfirmationState => Open<DowntownUseBattleAnalyzerConfirmationState>();
    protected override ITransition<IState> BuyConfirmationState => Open<DowntownBuyBattleAnalyzerConfirmationState>();
}
