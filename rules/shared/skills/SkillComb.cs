namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The targets of the main effect and of the second effect of a skill.</summary>
public record struct SkillComb(SkillEffectComb MainTarget, SkillEffectComb SecondTarget) : IEqualByValue<SkillComb>
{
    public readonly bool IsEqualByValueTo(SkillComb other) => this == other;
}
