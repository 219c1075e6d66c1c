namespace Brassfold.Cinderlot.Model.Fsm.Battle;

/// <summary>Marks the states of a running battle.</summary>
public interface IFightState : INestedState;

/// <summary>Marks the states in which the battle waits for the player.</summary>
public interface IUserIdleState : INestedState, ITutorialState;

/// <summary>
/// A state within a turn. A reconnect never returns to it, because the battle continues from the last turn that the server has received.
/// </summary>
public abstract class FightState : NestedState, IFightState
{
    public override Type GetPendingStateType() => typeof(BattleFinalizationAfterPendingState);
}
