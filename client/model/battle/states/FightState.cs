namespace Brassfold.Cinderlot.Model.Fsm.Battle;

/// <summary>Marks the states in which the fight is on.</summary>
public interface IFightState : INestedState;

/// <summary>Marks the states in which the battle stands still for the player.</summary>
public interface IUserIdleState : INestedState, ITutorialState;

/// <summary>A part of a turn. A reconnect never returns into it: the battle goes on from the last turn that the server has.</summary>
public abstract class FightState : NestedState, IFightState
{
    public override Type GetPendingStateType() => typeof(BattleFinalizationAfterPendingState);
}
