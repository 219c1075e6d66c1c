namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

public interface IFactionsState : INestedState;

/// <summary>Shows the player's fame and his reputation with each faction that he has met.</summary>
public abstract class FactionsState : ClosableState, IFactionsState;

/// <summary>The factions window, opened from the list of available missions.</summary>
public sealed class FactionsFromMissionsState : FactionsState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<AvailableMissionsState>();
}

/// <summary>The factions window, opened from the list of running missions.</summary>
public sealed class FactionsFromActiveMissionsState : FactionsState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<ActiveMissionsState>();
}
