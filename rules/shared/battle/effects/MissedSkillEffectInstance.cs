namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>An effect that displays a miss. It is queued like other effects, so that the client shows it at the right time.</summary>
public sealed class MissedSkillEffectInstance()
    : SkillEffectInstance(new EffectStamp("", EffectTypeEnum.Missed), maxNumberIterations: 0), IMissedSkillEffectInstance
{
    protected override void ApplyEffect(IFighter target) => target.InvokeMissed();
}
