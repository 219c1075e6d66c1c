using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.LootSync;

namespace Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;

/// <summary>
/// Asks for confirmation before a player on the map buys a charge item for the battle analyzer. The model sets the text and the price.
/// </summary>
public sealed class MapBuyBattleAnalyzerConfirmationState(IMessageWithPriceInfo messageInfo, IBattleAnalyzerModel analyzer)
    : DialogueWithPriceMapState(messageInfo)
{
    protected override ITransition<IState> CloseTransition => new Transition<MapBuyBattleAnalyzerState>();

    public override Type GetPendingStateType() => typeof(CheckForLootState);

    protected override void OnAccept() => analyzer.BuyChargeItem(BattleAnalyzeBuyPlace.wildness);
}

/// <summary>Asks for confirmation before a player in town buys a charge item for the battle analyzer.</summary>
public sealed class DowntownBuyBattleAnalyzerConfirmationState(IMessageWithPriceInfo messageInfo, IBattleAnalyzerModel analyzer)
    : DialogueWithPriceDowntownState(messageInfo)
{
    protected override ITransition<IState> CloseTransition => new Transition<DowntownBuyBattleAnalyzerState>();

    /// <summary>
    /// Returns the state after a reconnect. It is the list of charge items, because the arguments of this dialogue's text are deleted when
    /// it closes.
    /// </summary>
    public override Type GetPendingStateType() => typeof(DowntownBuyBattleAnalyzerState);

    protected override void OnAccept() => analyzer.BuyChargeItem(BattleAnalyzeBuyPlace.city);
}
