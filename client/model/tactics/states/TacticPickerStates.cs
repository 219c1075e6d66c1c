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

/// <summary>Selects the preferred target roles of a node.</summary>
public sealed class TacticPrioritySelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticPrioritySelectState;

/// <summary>Selects the skill of a node.</summary>
public sealed class TacticSkillSelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticSkillSelectState;

/// <summary>Selects the condition on the target's health.</summary>
public sealed class TacticHealtSelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticHealtSelectState;

/// <summary>Selects how many targets are required before a node applies.</summary>
public sealed class TacticAmountSelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticAmountSelectState;

/// <summary>Selects one of the tactics of the hero's class.</summary>
public sealed class SelectTacticState(ITacticsModel tactics) : TacticPickerState(tactics), ISelectTacticState;
