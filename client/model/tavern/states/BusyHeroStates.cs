/*
 * Binds the questions about a busy hero to the tavern: the first type argument names the exit to
 * his location, the second TavernEntryState, and each exit carries an event that BarState.Event
 * turns into a transition.
 */
namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public sealed class TavernToGarageState(IMessageInfo messageInfo)
    : HeroInGarageQuestion<TavernExitToGarageState, TavernEntryState>(messageInfo);

public sealed class TavernToMissionState(IMessageInfo messageInfo)
    : HeroOnMissionQuestion<TavernExitToMissionsState, TavernEntryState>(messageInfo);

public sealed class TavernToHospitalDialogueState(IMessageInfo messageInfo)
    : HeroInHospitalQuestion<TavernExitToHospitalState, TavernEntryState>(messageInfo);

public sealed class TavernExitToGarageState() : ExitState(BarState.LeaveToGarage);

public sealed class TavernExitToMissionsState() : ExitState(BarState.LeaveToMissions);

public sealed class TavernExitToHospitalState() : ExitState(BarState.LeaveToHospital);
