namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Whom one effect of a skill is aimed at.</summary>
public record struct SkillEffectComb(SkillTargetEnum SkillTarget, TargetAmountEnum TargetAmount) : IEqualByValue<SkillEffectComb>
{
    public readonly bool IsEqualByValueTo(SkillEffectComb other) => this == other;
}
