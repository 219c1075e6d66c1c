using Brassfold.Cinderlot.Model.Fsm.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>One effect in a skill's description.</summary>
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

/// <summary>Carries a tap on an effect's row to the pop-up that explains it.</summary>
public sealed class SkillPopupViewModel(IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<ICharInfoInBattleState>(windows), ISkillPopupViewModel
{
    public event Action<ISkillInfoRow>? OnRowClick;

    public void RowClick(ISkillInfoRow row) => OnRowClick?.Invoke(row);
}
