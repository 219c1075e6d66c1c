namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>An empty effect. It takes up a place in the queue of a creature that the second effect of a skill did not reach.</summary>
public sealed class DefaultSkillEffectInstance()
    : SkillEffectInstance(new EffectStamp("", EffectTypeEnum.None), maxNumberIterations: 0), IDeafultSkillEffectInstance
{
    protected override void ApplyEffect(IFighter target)
    {
    }
}
