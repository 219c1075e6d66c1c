using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITacticsWindowSkillSelectViewModel : ITacticPickerViewModel
{
    IReadOnlyModelItem<IHeroViewModel?> CurrentHero { get; }

    void SelectSkill(string key);
}

/// <summary>View-model of the window in which the player selects the skill for a rule of a tactic.</summary>
public sealed class TacticsWindowSkillSelectViewModel(ITacticsModel tactics, INestedStateMachine windows, ITacticsWindowViewModel editor)
    : TacticPickerViewModel<ITacticSkillSelectState>(tactics, windows), ITacticsWindowSkillSelectViewModel
{
    public IReadOnlyModelItem<IHeroViewModel?> CurrentHero => editor.CurrentHero;

    public void SelectSkill(string key) => Tactics.ChangeNodeSkill(key);
}
