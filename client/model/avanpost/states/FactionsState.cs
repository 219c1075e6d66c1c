namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

public interface IFactionsState : INestedState;

/// <summary>Shows the player's fame and his standing with each faction.</summary>
public abstract class FactionsState : ClosableState, IFactionsState;

/// <summary>Opened from the board.</summary>
public sealed class FactionsFromMissionsState : FactionsState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<AvailableMissionsState>();
}

/// <summary>Opened over the missions that are under way.</summary>
public sealed class FactionsFromActiveMissionsState : FactionsState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<ActiveMissionsState>();
}
