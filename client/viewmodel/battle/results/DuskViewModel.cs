using Brassfold.Cinderlot.Model.Fsm.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface IDuskViewModel : IInteractableViewModel;

/// <summary>The moment after a fight in which the server judges it.</summary>
public sealed class DuskViewModel(IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<BattleFinalizationState>(windows), IDuskViewModel;
