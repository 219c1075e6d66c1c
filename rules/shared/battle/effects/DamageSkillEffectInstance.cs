namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Causes damage, either once or in several turns. The value is negative.</summary>
public sealed class DamageSkillEffectInstance(decimal damageValue, EffectStamp stamp, int maxNumberIterations)
    : SkillEffectInstance(stamp, maxNumberIterations)
{
    public override decimal SkillEffectValue => damageValue;

    protected override void ApplyEffect(IFighter target) => target.ChangeHealth(damageValue, EffectType, DamageType, HeroImmortal, 0);
}
