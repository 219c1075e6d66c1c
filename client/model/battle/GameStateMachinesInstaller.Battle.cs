using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallBattle()
    {
        BindState<BattleState>();
        BindState<BattleEntryState>();
        BindState<UseSkillState>();
        BindState<ApplySkillToTargets>();
        BindState<UpdateQueueViewState>();
        BindState<CharInfoInBattleState>();
        BindState<BattleFinalizationAfterPendingState>();

        BindState<BattleAnalyzerState>();
        BindState<LoseBattleAcceptConfirmation>();
        BindState<MapBuyBattleAnalyzerState>();
        BindState<MapUseBattleAnalyzerConfirmationState>();
        BindState<MapBuyBattleAnalyzerConfirmationState>();
        BindState<DowntownBuyBattleAnalyzerState>();
        BindState<DowntownUseBattleAnalyzerConfirmationState>();
        BindState<DowntownBuyBattleAnalyzerConfirmationState>();
    }
}
