namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>An effect that removes harmful lasting effects from the target.</summary>
public sealed class CleanseSkillInstance(EffectStamp stamp) : SkillEffectInstance(stamp, maxNumberIterations: 1)
{
    protected override void ApplyEffect(IFighter target) => target.ApplyCleanseEffect();
}
