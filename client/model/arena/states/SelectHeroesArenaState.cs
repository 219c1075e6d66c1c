namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface ISelectHeroesArenaState : INestedState;

/// <summary>Lets the player choose the hero for one slot of the arena squad.</summary>
public sealed class SelectHeroesArenaState : SelectHeroesState, ISelectHeroesArenaState
{
    protected override ITransition<IState> DialogueToGarageState => Open<SelectHeroesArenaToGarageDialogueState>();
    protected override ITransition<IState> ToActiveMissionsState => Open<SelectHeroesArenaToMissionsDialogueState>();
    protected override ITransition<IState> ToHospitalState => Open<SelectHeroesArenaToHospitalDialogueState>();

    protected override ITransition<IState> GetBackTransition() => new Transition<ArenaEntryState>();
}

public sealed class SelectHeroesArenaToGarageDialogueState(IMessageInfo messageInfo)
    : QuestionState<ArenaExitToGarageState, SelectHeroesArenaState>(
        messageInfo, "arena_merclist_ingarage_label_main", "arena_merclist_ingarage_ptext", "question_to_garage", "question_not_now");

public sealed class SelectHeroesArenaToMissionsDialogueState(IMessageInfo messageInfo)
    : HeroOnMissionQuestion<ArenaExitToMissionsState, SelectHeroesArenaState>(messageInfo);

public sealed class SelectHeroesArenaToHospitalDialogueState(IMessageInfo messageInfo)
    : HeroInHospitalQuestion<ArenaExitToHostpitalState, SelectHeroesArenaState>(messageInfo);
