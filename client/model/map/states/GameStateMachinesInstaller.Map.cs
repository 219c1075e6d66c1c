using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallMap()
    {
        BindState<MapState>();
        BindState<StayOnMapState>();
        BindState<MoveOnMapState>();
        BindState<MapLoadingState>();
        BindState<MapWaitAnimationState>();
        BindState<InmapQuestDalogueState>();
        BindState<RecallDialogueState>();
        BindState<CampingState>();
        BindState<OutOfFuelState>();
        BindState<FuelDistillationState>();
        BindState<FuelDistillationToStayOnMapTransitionSupportingState>();
        BindState<EvacuationState>();
        BindState<EvacuationAdConfirmationDialogueState>();
        BindState<MapToBattleState>();
        BindState<MapExitToDowntownState>();
    }
}
