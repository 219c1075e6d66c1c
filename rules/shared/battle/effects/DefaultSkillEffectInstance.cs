namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A blank in the queue of a creature on whom a second effect was not tried.</summary>
public sealed class DefaultSkillEffectInstance()
    : SkillEffectInstance(new EffectStamp("", EffectTypeEnum.None), maxNumberIterations: 0), IDeafultSkillEffectInstance
{
    protected override void ApplyEffect(IFighter target)
    {
    }
}
