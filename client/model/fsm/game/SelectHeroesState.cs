namespace Brassfold.Cinderlot.Model.Fsm;

public interface ISelectHeroesState : INestedState;

/// <summary>Lets the player choose heroes for a squad. If a hero is busy, offers to go to the garage, missions or hospital.</summary>
public abstract class SelectHeroesState : ClosableState, ISelectHeroesState
{
    public static EventArgs DialogueToGarage { get; } = new("goToGarage");

    public static EventArgs DialogueToMissions { get; } = new("goToMissions");

    public static EventArgs DialogueToHospital { get; } = new("gotoHospital");

    protected abstract ITransition<IState> DialogueToGarageState { get; }

    protected abstract ITransition<IState> ToActiveMissionsState { get; }

    protected abstract ITransition<IState> ToHospitalState { get; }

    public override Type GetPendingStateType() => GetBackTransition()?.ToState ?? GetType();

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(DialogueToGarage)) return DialogueToGarageState;
        if (args.Is(DialogueToMissions)) return ToActiveMissionsState;
        return args.Is(DialogueToHospital) ? ToHospitalState : base.Event(args);
    }
}
