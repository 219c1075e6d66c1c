using Brassfold.Cinderlot.Model.Fsm.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>A row that describes one effect on a creature, in the window with the creature's details during a battle.</summary>
public interface ISkillInfoRow
{
    EffectTypeEnum EffectType { get; }
    StatType StatType { get; }
    decimal Value { get; }
}

public interface ISkillPopupViewModel : IInteractableViewModel
{
    event Action<ISkillInfoRow> OnRowClick;

    void RowClick(ISkillInfoRow row);
}

/// <summary>View-model of the popup that explains an effect on a creature. It opens when the player clicks the effect.</summary>
public sealed class SkillPopupViewModel(IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<ICharInfoInBattleState>(windows), ISkillPopupViewModel
{
    public event Action<ISkillInfoRow>? OnRowClick;

    public void RowClick(ISkillInfoRow row) => OnRowClick?.Invoke(row);
}
