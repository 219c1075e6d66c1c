using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITacticsWindowHealthSelectViewModel : ITacticPickerViewModel
{
    void Apply(float value);
}

/// <summary>View-model of the window in which the player selects the required health of the target.</summary>
public sealed class TacticsWindowHealthSelectViewModel(ITacticsModel tactics, INestedStateMachine windows)
    : TacticPickerViewModel<ITacticHealtSelectState>(tactics, windows), ITacticsWindowHealthSelectViewModel
{
    public void Apply(float value) => Tactics.ChangeNodeHealthCondition(value);
}
