namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Rids its target of harmful lasting effects.</summary>
public sealed class CleanseSkillInstance(EffectStamp stamp) : SkillEffectInstance(stamp, maxNumberIterations: 1)
{
    protected override void ApplyEffect(IFighter target) => target.ApplyCleanseEffect();
}
