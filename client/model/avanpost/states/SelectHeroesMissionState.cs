namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

/// <summary>Picks a hero for a mission.</summary>
public sealed class SelectHeroesMissionState : SelectHeroesState
{
    protected override ITransition<IState> DialogueToGarageState => Open<MissionsToGarageState>(layer: 2);

    protected override ITransition<IState> ToActiveMissionsState => Open<SelectHeroToActiveMissionsState>(layer: 1);

    protected override ITransition<IState> ToHospitalState => Open<SelectHeroToHospitalState>(layer: 2);

    protected override ITransition<IState> GetBackTransition() => new Transition<MissionInfoState>();
}

/// <summary>The hero sits in a car; offers the way to the garage.</summary>
public sealed class MissionsToGarageState(IMessageInfo messageInfo) : QuestionState<MissionsExitToGarageState, SelectHeroesMissionState>(
    messageInfo, "expedition_merclist_ingarage_label_main", "expedition_merclist_ingarage_ptext", "question_to_garage", "question_not_now");

/// <summary>The hero is on another mission; offers to show it.</summary>
public sealed class SelectHeroToActiveMissionsState(IMessageInfo messageInfo)
    : QuestionState<ActiveMissionsState, SelectHeroesMissionState>(
        messageInfo, "general_confirmation", "general_char_onmission", "question_to_jobs", "question_not_now");

/// <summary>The hero is in hospital; offers the way there.</summary>
public sealed class SelectHeroToHospitalState(IMessageInfo messageInfo)
    : QuestionState<MissionsExitToHospitalState, SelectHeroesMissionState>(
    messageInfo, "general_confirmation", "general_char_inhospital_text", "question_visit", "question_not_now");
