namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>An effect that damages the target, either once or in several turns. The damage is a negative number.</summary>
public sealed class DamageSkillEffectInstance(decimal damageValue, EffectStamp stamp, int maxNumberIterations)
    : SkillEffectInstance(stamp, maxNumberIterations)
{
    public override decimal SkillEffectValue => damageValue;

    protected override void ApplyEffect(IFighter target) => target.ChangeHealth(damageValue, EffectType, DamageType, HeroImmortal, 0);
}
