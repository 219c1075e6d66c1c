namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface ISelectHeroesExpeditionState : ISelectHeroesState, ITutorialState;

/// <summary>Lets the player choose a hero for a seat in the car.</summary>
public sealed class SelectHeroesExpeditionState : SelectHeroesState, ISelectHeroesExpeditionState
{
    protected override ITransition<IState> DialogueToGarageState => Open<SelectHeroesInGarageDialogueState>();
    protected override ITransition<IState> ToActiveMissionsState => Open<SelectHeroesToMissionsState>();
    protected override ITransition<IState> ToHospitalState => Open<SelectHeroesGarageToHospitalState>();

    protected override ITransition<IState> GetBackTransition() => new Transition<ExpeditionEntryState>();
}

public sealed class SelectHeroesInGarageDialogueState(IMessageInfo messageInfo)
    : HeroInGarageQuestion<GarageState, SelectHeroesExpeditionState>(messageInfo);

public sealed class SelectHeroesToMissionsState(IMessageInfo messageInfo)
    : HeroOnMissionQuestion<GarageExitToMissionsState, SelectHeroesExpeditionState>(messageInfo);

public sealed class SelectHeroesGarageToHospitalState(IMessageInfo messageInfo)
    : HeroInHospitalQuestion<GarageExitToHospitalState, SelectHeroesExpeditionState>(messageInfo);
