using Brassfold.Cinderlot.Model.Fsm.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>View-model of the short phase in which the server checks the result of a finished battle.</summary>
public sealed class DuskViewModel(IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<BattleFinalizationState>(windows);
