namespace Brassfold.Cinderlot.ViewModel.SkillInfo;

public interface ISkillEffectInfoRow
{
    string Label { get; }
    string Value { get; }

    /// <summary>Whether a value that is too long is shortened with an ellipsis.</summary>
    bool IsEllapsisValue { get; }

    string Formula { get; }
}

/// <summary>A row in the table that describes an effect. The formula is empty if the value is fixed.</summary>
public sealed record SkillEffectInfoRow(string Label, string Value, bool IsEllapsisValue, string Formula) : ISkillEffectInfoRow;

public interface ISkillEffectInfoViewModel
{
    bool IsVisibility { get; }
    string EffectTitle { get; }
    IReadOnlyList<ISkillEffectInfoRow> InfoRows { get; }
    string Description { get; }
    SkillEffectParams? SkillEffectAmount { get; }
    EffectTypeEnum EffectTypeEnum { get; }
}

/// <summary>
/// The description of an effect in the skill window, either as a sentence or as a table. A main effect with a sentence also has a row with
/// the cost of the skill.
/// </summary>
public sealed record SkillEffectInfoViewModel(
    bool IsVisibility,
    string EffectTitle,
    IReadOnlyList<ISkillEffectInfoRow> InfoRows,
    string Description,
    SkillEffectParams? SkillEffectAmount,
    EffectTypeEnum EffectTypeEnum) : ISkillEffectInfoViewModel
{
    /// <summary>Used instead of a second effect if the skill has only one. The view does not show it.</summary>
    public static SkillEffectInfoViewModel Hidden { get; } = new(false, "", [], "", null, (EffectTypeEnum)(-1));
}
