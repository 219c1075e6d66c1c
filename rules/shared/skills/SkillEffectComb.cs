namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The targets of one effect of a skill: which side, and whether one creature or the whole side.</summary>
public record struct SkillEffectComb(SkillTargetEnum SkillTarget, TargetAmountEnum TargetAmount) : IEqualByValue<SkillEffectComb>
{
    public readonly bool IsEqualByValueTo(SkillEffectComb other) => this == other;
}
