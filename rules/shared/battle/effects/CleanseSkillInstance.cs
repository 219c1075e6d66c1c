namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Removes harmful lasting effects from the target.</summary>
public sealed class CleanseSkillInstance(EffectStamp stamp) : SkillEffectInstance(stamp, maxNumberIterations: 1)
{
    protected override void ApplyEffect(IFighter target) => target.ApplyCleanseEffect();
}
