using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.LootSync;

namespace Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;

/// <summary>Asks for confirmation before the player accepts a forecast in which all his heroes die.</summary>
public sealed class LoseBattleAcceptConfirmation(IMessageInfo messageInfo, IBattleAnalyzerModelInternal analyzer)
    : QuestionState<BattleAnalyzerState, BattleAnalyzerState>(messageInfo, "general_confirmation", "battle_analyzer_acceptlose_popup_text",
        "battle_analyzer_button_acceptresult", "battle_analyzer_acceptlose_popup_decline")
{
    public override Type GetPendingStateType() => typeof(CheckForLootState);

    protected override bool IsFinal => true;

    protected override void OnAccept() => analyzer.AcceptBattleResult();
}
