namespace Brassfold.Cinderlot.ViewModel.SkillInfo;

public interface ISkillEffectInfoRow
{
    string Label { get; }
    string Value { get; }

    /// <summary>Whether a value that is too long is cut, instead of running over.</summary>
    bool IsEllapsisValue { get; }

    string Formula { get; }
}

/// <summary>One row in the table of an effect; its formula is empty when the value is fixed.</summary>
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

/// <summary>The block of one effect in the skill window: a sentence or a table.</summary>
public sealed record SkillEffectInfoViewModel(
    bool IsVisibility,
    string EffectTitle,
    IReadOnlyList<ISkillEffectInfoRow> InfoRows,
    string Description,
    SkillEffectParams? SkillEffectAmount,
    EffectTypeEnum EffectTypeEnum) : ISkillEffectInfoViewModel
{
    /// <summary>For a skill without a second effect.</summary>
    public static SkillEffectInfoViewModel Hidden { get; } = new(false, "", [], "", null, (EffectTypeEnum)(-1));
}
