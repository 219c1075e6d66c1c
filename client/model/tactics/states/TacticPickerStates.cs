using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface ITacticPrioritySelectState : INestedState, ITutorialState;

public interface ITacticSkillSelectState : INestedState;

public interface ITacticHealtSelectState : INestedState;

public interface ITacticAmountSelectState : INestedState;

public interface ISelectTacticState : INestedState;

/// <summary>A small window above the tactics window.</summary>
public abstract class TacticPickerState(ITacticsModel tactics) : TacticEditingState(tactics)
{
    protected override ITransition<IState> GetBackTransition() => new Transition<TacticsState>();
}

/// <summary>Picks the roles that a node aims at.</summary>
public sealed class TacticPrioritySelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticPrioritySelectState;

/// <summary>Picks a node's skill.</summary>
public sealed class TacticSkillSelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticSkillSelectState;

/// <summary>Picks the health that a node's target must have.</summary>
public sealed class TacticHealtSelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticHealtSelectState;

/// <summary>Picks how many targets a node waits for.</summary>
public sealed class TacticAmountSelectState(ITacticsModel tactics) : TacticPickerState(tactics), ITacticAmountSelectState;

/// <summary>Picks one of the class's tactics.</summary>
public sealed class SelectTacticState(ITacticsModel tactics) : TacticPickerState(tactics), ISelectTacticState;
