namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Whom the main and the second effect of a skill are aimed at.</summary>
public record struct SkillComb(SkillEffectComb MainTarget, SkillEffectComb SecondTarget) : IEqualByValue<SkillComb>
{
    public readonly bool IsEqualByValueTo(SkillComb other) => this == other;
}
