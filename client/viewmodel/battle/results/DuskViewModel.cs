using Brassfold.Cinderlot.Model.Fsm.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>View-model of the short phase after a battle in which the server checks the result.</summary>
public sealed class DuskViewModel(IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<BattleFinalizationState>(windows);
