namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Informs the player that the hero is in a car, and offers to open the garage.</summary>
public abstract class HeroInGarageQuestion<TGarage, TBack>(IMessageInfo messageInfo) : QuestionState<TGarage, TBack>(
    messageInfo, "expedition_merclist_ingarage_label_main", "expedition_merclist_ingarage_ptext", "question_to_garage", "question_not_now")
    where TGarage : IState
    where TBack : IState;

/// <summary>Informs the player that the hero is on a mission, and offers to open the missions.</summary>
public abstract class HeroOnMissionQuestion<TMissions, TBack>(IMessageInfo messageInfo)
    : QuestionState<TMissions, TBack>(
        messageInfo, "general_confirmation", "general_char_onmission", "question_to_jobs", "question_not_now")
    where TMissions : IState
    where TBack : IState;

/// <summary>Informs the player that the hero is in hospital, and offers to open the hospital.</summary>
public abstract class HeroInHospitalQuestion<THospital, TBack>(IMessageInfo messageInfo)
    : QuestionState<THospital, TBack>(
        messageInfo, "general_confirmation", "general_char_inhospital_text", "question_visit", "question_not_now")
    where THospital : IState
    where TBack : IState;
