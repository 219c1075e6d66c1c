namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>The hero sits in a car; offers the way to the garage.</summary>
public sealed class TavernToGarageState(IMessageInfo messageInfo) : QuestionState<TavernExitToGarageState, TavernEntryState>(
    messageInfo, "expedition_merclist_ingarage_label_main", "expedition_merclist_ingarage_ptext", "question_to_garage", "question_not_now");

/// <summary>The hero is on a mission; offers the way there.</summary>
public sealed class TavernToMissionState(IMessageInfo messageInfo)
    : QuestionState<TavernExitToMissionsState, TavernEntryState>(
        messageInfo, "general_confirmation", "general_char_onmission", "question_to_jobs", "question_not_now");

/// <summary>The hero is in hospital; offers the way there.</summary>
public sealed class TavernToHospitalDialogueState(IMessageInfo messageInfo)
    : QuestionState<TavernExitToHospitalState, TavernEntryState>(
        messageInfo, "general_confirmation", "general_char_inhospital_text", "question_visit", "question_not_now");

public sealed class TavernExitToGarageState() : ExitState(BarState.LeaveToGarage);

public sealed class TavernExitToMissionsState() : ExitState(BarState.LeaveToMissions);

public sealed class TavernExitToHospitalState() : ExitState(BarState.LeaveToHospital);
