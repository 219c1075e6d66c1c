namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

/// <summary>Lets the player choose a hero for a mission.</summary>
public sealed class SelectHeroesMissionState : SelectHeroesState
{
    protected override ITransition<IState> DialogueToGarageState => Open<MissionsToGarageState>(layer: 2);

    protected override ITransition<IState> ToActiveMissionsState => Open<SelectHeroToActiveMissionsState>();

    protected override ITransition<IState> ToHospitalState => Open<SelectHeroToHospitalState>(layer: 2);

    protected override ITransition<IState> GetBackTransition() => new Transition<MissionInfoState>();
}

public sealed class MissionsToGarageState(IMessageInfo messageInfo)
    : HeroInGarageQuestion<MissionsExitToGarageState, SelectHeroesMissionState>(messageInfo);

public sealed class SelectHeroToActiveMissionsState(IMessageInfo messageInfo)
    : HeroOnMissionQuestion<ActiveMissionsState, SelectHeroesMissionState>(messageInfo);

public sealed class SelectHeroToHospitalState(IMessageInfo messageInfo)
    : HeroInHospitalQuestion<MissionsExitToHospitalState, SelectHeroesMissionState>(messageInfo);
