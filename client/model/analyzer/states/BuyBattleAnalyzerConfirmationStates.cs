using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.LootSync;

namespace Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;

/// <summary>Asks before a chip is bought on the map. The model has written the text and the price.</summary>
public sealed class MapBuyBattleAnalyzerConfirmationState(IMessageWithPriceInfo messageInfo, IBattleAnalyzerModel analyzer)
    : DialogueWithPriceMapState(messageInfo)
{
    protected override ITransition<IState> CloseTransition => new Transition<MapBuyBattleAnalyzerState>();

    public override Type GetPendingStateType() => typeof(CheckForLootState);

    protected override void OnAccept() => analyzer.BuyChargeItem(BattleAnalyzeBuyPlace.wildness);
}

/// <summary>Asks before a chip is bought in town.</summary>
public sealed class DowntownBuyBattleAnalyzerConfirmationState(IMessageWithPriceInfo messageInfo, IBattleAnalyzerModel analyzer)
    : DialogueWithPriceDowntownState(messageInfo)
{
    protected override ITransition<IState> CloseTransition => new Transition<DowntownBuyBattleAnalyzerState>();

    /// <summary>Leaving the dialogue takes the arguments of its text away, so it cannot be shown again.</summary>
    public override Type GetPendingStateType() => typeof(DowntownBuyBattleAnalyzerState);

    protected override void OnAccept() => analyzer.BuyChargeItem(BattleAnalyzeBuyPlace.city);
}
