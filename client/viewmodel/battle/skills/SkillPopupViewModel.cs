using Brassfold.Cinderlot.Model.Fsm.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>An effect in the description of a skill.</summary>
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

/// <summary>Passes a click on an effect to the popup that explains it.</summary>
public sealed class SkillPopupViewModel(IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<ICharInfoInBattleState>(windows), ISkillPopupViewModel
{
    public event Action<ISkillInfoRow>? OnRowClick;

    public void RowClick(ISkillInfoRow row) => OnRowClick?.Invoke(row);
}
