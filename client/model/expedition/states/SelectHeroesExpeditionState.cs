namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface ISelectHeroesExpeditionState : ISelectHeroesState, ITutorialState;

/// <summary>Picks a hero for a seat in the car.</summary>
public sealed class SelectHeroesExpeditionState : SelectHeroesState, ISelectHeroesExpeditionState
{
    protected override ITransition<IState> DialogueToGarageState => Open<SelectHeroesInGarageDialogueState>(2);
    protected override ITransition<IState> ToActiveMissionsState => Open<SelectHeroesToMissionsState>(2);
    protected override ITransition<IState> ToHospitalState => Open<SelectHeroesGarageToHospitalState>(2);

    protected override ITransition<IState> GetBackTransition() => new Transition<ExpeditionEntryState>();
}

/// <summary>The hero sits in another car; offers the way to the garage.</summary>
public sealed class SelectHeroesInGarageDialogueState(IMessageInfo messageInfo) : QuestionState<GarageState, SelectHeroesExpeditionState>(
    messageInfo, "expedition_merclist_ingarage_label_main", "expedition_merclist_ingarage_ptext", "question_to_garage", "question_not_now");

/// <summary>The hero is on a mission; offers the way there.</summary>
public sealed class SelectHeroesToMissionsState(IMessageInfo messageInfo)
    : QuestionState<GarageExitToMissionsState, SelectHeroesExpeditionState>(
        messageInfo, "general_confirmation", "general_char_onmission", "question_to_jobs", "question_not_now");

/// <summary>The hero is in hospital; offers the way there.</summary>
public sealed class SelectHeroesGarageToHospitalState(IMessageInfo messageInfo)
    : QuestionState<GarageExitToHospitalState, SelectHeroesExpeditionState>(
        messageInfo, "general_confirmation", "general_char_inhospital_text", "question_visit", "question_not_now");
