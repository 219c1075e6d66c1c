using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;

public interface IBattleAnalyzerState : INestedState, ITutorialState;

/// <summary>Shows the forecast of a battle when the player meets enemies on the map.</summary>
public sealed class BattleAnalyzerState : NestedState, IBattleAnalyzerState
{
    public static EventArgs BuyBattleAnalyzerEvent { get; } = new("buy_battle_analyzer");
    public static EventArgs ToBattleEvent { get; } = new("to_battle");
    public static EventArgs BattleAnalyzerWin { get; } = new("battleanalyzer_win");
    public static EventArgs LoseBattleConfirmationEvent { get; } = new("to_lose_battle_confirmation");

    /// <summary>Returns the state after a reconnect. It is not this window, because the server no longer has the forecast.</summary>
    public override Type GetPendingStateType() => typeof(CheckForLootState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(BuyBattleAnalyzerEvent)) return Open<MapBuyBattleAnalyzerState>();
        if (args.Is(ToBattleEvent)) return new Transition<MapToBattleState>();
        if (args.Is(BattleAnalyzerWin)) return new Transition<CheckForLootState>();
        return args.Is(LoseBattleConfirmationEvent) ? Open<LoseBattleAcceptConfirmation>(2) : base.Event(args);
    }
}
