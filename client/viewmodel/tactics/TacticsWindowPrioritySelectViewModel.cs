using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITacticsWindowPrioritySelectViewModel : ITacticPickerViewModel
{
    void AddRole(CharacterRoleEnum role);
    void RemoveRole(CharacterRoleEnum role);
}

/// <summary>View-model of the window in which the player selects the roles that a rule targets.</summary>
public sealed class TacticsWindowPrioritySelectViewModel(ITacticsModel tactics, INestedStateMachine windows)
    : TacticPickerViewModel<ITacticPrioritySelectState>(tactics, windows), ITacticsWindowPrioritySelectViewModel
{
    public void AddRole(CharacterRoleEnum role) => Tactics.AddRole(role);

    public void RemoveRole(CharacterRoleEnum role) => Tactics.RemoveRole(role);
}
