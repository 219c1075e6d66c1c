namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A miss, queued like any effect so that it is shown at its moment.</summary>
public sealed class MissedSkillEffectInstance()
    : SkillEffectInstance(new EffectStamp("", EffectTypeEnum.Missed), maxNumberIterations: 0), IMissedSkillEffectInstance
{
    protected override void ApplyEffect(IFighter target) => target.InvokeMissed();
}
