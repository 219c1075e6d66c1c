using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface ITacticPrioritySelectState : INestedState, ITutorialState;

public interface ITacticSkillSelectState : INestedState;

public interface ITacticHealtSelectState : INestedState;

public interface ITacticAmountSelectState : INestedState;

public interface ISelectTacticState : INestedState;

/// <summary>Base class of the selection windows above the tactics window.</summary>
public abstract class TacticPickerState(ITacticsModel tactics) : TacticEditingState(tactics)
{
    protected override ITransition<IState> GetBackTransition() => new Transition<TacticsState>();
}

/// <summary>The window in which the player selects the roles that a rule of the tactic targets.</summary>
public sealed class TacticPrioritySelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticPrioritySelectState;

/// <summary>The window in which the player selects the skill for a rule of the tactic.</summary>
public sealed class TacticSkillSelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticSkillSelectState;

/// <summary>The window in which the player selects the health that a target must have for a rule of the tactic.</summary>
public sealed class TacticHealtSelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticHealtSelectState;

/// <summary>The window in which the player selects how many targets a rule of the tactic requires.</summary>
public sealed class TacticAmountSelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticAmountSelectState;

/// <summary>The window in which the player selects one of the tactics of the hero's class.</summary>
public sealed class SelectTacticState(ITacticsModel tactics) : TacticPickerState(tactics), ISelectTacticState;
