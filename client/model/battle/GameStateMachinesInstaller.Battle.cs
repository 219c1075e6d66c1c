using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallBattle()
    {
        BindState<BattleState>();
        BindState<BattleEntryState>();
        BindWindow<CreatureStepState>().In<BattleState>();
        BindWindow<UserSelectSkillState>().In<BattleState>();
        BindWindow<UseSkillState>().In<BattleState>();
        BindWindow<ApplySkillToTargets>().In<BattleState>();
        BindWindow<UpdateQueueViewState>().In<BattleState>();
        BindWindow<CharInfoInBattleState>().In<BattleState>();
        BindWindow<EndOfCreatureStepState>().In<BattleState>();
        BindWindow<BattleFinalizationState>().In<BattleState>();
        BindWindow<BattleFinalizationAfterPendingState>().In<BattleState>();
        BindWindow<VictoryState>().In<BattleState>();
        BindWindow<DefeatState>().In<BattleState>();
        BindWindow<BattleVictoryState>().In<BattleState>();
        BindWindow<BattleDefeatState>().In<BattleState>();
        BindWindow<BattleExitToMapState>().In<BattleState>();
        BindWindow<BattleExitToDowntownState>().In<BattleState>();

        BindWindow<BattleAnalyzerState>().In<MapState>();
        BindWindow<LoseBattleAcceptConfirmation>().In<MapState>();
        BindWindow<MapBuyBattleAnalyzerState>().In<MapState>();
        BindWindow<MapUseBattleAnalyzerConfirmationState>().In<MapState>();
        BindWindow<MapBuyBattleAnalyzerConfirmationState>().In<MapState>();
        BindWindow<DowntownBuyBattleAnalyzerState>().In<ExpeditionState>();
        BindWindow<DowntownUseBattleAnalyzerConfirmationState>().In<ExpeditionState>();
        BindWindow<DowntownBuyBattleAnalyzerConfirmationState>().In<ExpeditionState>();
    }
}
