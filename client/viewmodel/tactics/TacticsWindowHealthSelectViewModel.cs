using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITacticsWindowHealthSelectViewModel : ITacticPickerViewModel
{
    void Apply(float value);
}

/// <summary>Picks the health that a node's target must have.</summary>
public sealed class TacticsWindowHealthSelectViewModel(ITacticsModel tactics, INestedStateMachine windows)
    : TacticPickerViewModel<ITacticHealtSelectState>(tactics, windows), ITacticsWindowHealthSelectViewModel
{
    public void Apply(float value) => Tactics.ChangeNodeHealthCondition(value);
}
