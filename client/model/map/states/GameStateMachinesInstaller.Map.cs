using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallMap()
    {
        BindState<MapState>();
        BindState<StayOnMapState>();
        BindWindow<MoveOnMapState>().In<MapState>();
        BindWindow<MapLoadingState>().In<MapState>();
        BindWindow<MapWaitAnimationState>().In<MapState>();
        BindWindow<InmapQuestDalogueState>().In<MapState>();
        BindWindow<RecallDialogueState>().In<MapState>();
        BindWindow<CampingState>().In<MapState>();
        BindWindow<OutOfFuelState>().In<MapState>();
        BindWindow<FuelDistillationState>().In<MapState>();
        BindWindow<FuelDistillationToStayOnMapTransitionSupportingState>().In<MapState>();
        BindWindow<EvacuationState>().In<MapState>();
        BindWindow<EvacuationAdConfirmationDialogueState>().In<MapState>();
        BindWindow<MapToBattleState>().In<MapState>();
        BindWindow<MapExitToDowntownState>().In<MapState>();
    }
}
