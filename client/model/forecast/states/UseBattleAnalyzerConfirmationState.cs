using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.LootSync;

namespace Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;

/// <summary>
/// Asks for confirmation before the player charges the battle analyzer with an item from the warehouse. The model sets the text.
/// </summary>
public abstract class UseBattleAnalyzerConfirmationState<TChipWindow>(IMessageInfo messageInfo, IBattleAnalyzerModel analyzer)
    : DialogueState(messageInfo)
    where TChipWindow : BuyBattleAnalyzerState
{
    protected override ITransition<IState> AcceptTransition => new Transition<TChipWindow>();
    protected override ITransition<IState> DeclineTransition => new Transition<TChipWindow>();

    protected override string AcceptTextKey => "battle_analyzer_use_popup_accept";
    protected override string DeclineTextKey => "question_not_now";

    protected override void OnAccept() => analyzer.UseChargeItem();
}

public sealed class MapUseBattleAnalyzerConfirmationState(IMessageInfo messageInfo, IBattleAnalyzerModel analyzer)
    : UseBattleAnalyzerConfirmationState<MapBuyBattleAnalyzerState>(messageInfo, analyzer)
{
    public override Type GetPendingStateType() => typeof(CheckForLootState);
}

public sealed class DowntownUseBattleAnalyzerConfirmationState(IMessageInfo messageInfo, IBattleAnalyzerModel analyzer)
    : UseBattleAnalyzerConfirmationState<DowntownBuyBattleAnalyzerState>(messageInfo, analyzer)
{
    /// <summary>
    /// Returns the state after a reconnect. It is the list of charge items, because the arguments of this dialogue's text are deleted when
    /// it closes.
    /// </summary>
    public override Type GetPendingStateType() => typeof(DowntownBuyBattleAnalyzerState);
}
