using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITacticsWindowAmountSelectViewModel : ITacticPickerViewModel
{
    void SelectAmount(int value);
}

/// <summary>View-model of the window in which the player selects the condition for the number of targets.</summary>
public sealed class TacticsWindowAmountSelectViewModel(ITacticsModel tactics, INestedStateMachine windows)
    : TacticPickerViewModel<ITacticAmountSelectState>(tactics, windows), ITacticsWindowAmountSelectViewModel
{
    public void SelectAmount(int value) => Tactics.ChangeNodeAmountCondition(value);
}
