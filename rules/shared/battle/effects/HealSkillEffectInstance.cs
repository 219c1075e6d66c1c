using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>
/// An effect that heals the target, either once or in several turns. The enrage effect reduces the amount. Previous instant heals also
/// reduce the amount of an instant heal.
/// </summary>
public sealed class HealSkillEffectInstance(decimal healValue, EffectStamp stamp, IEnrageContainer enrage, int maxNumberIterations)
    : SkillEffectInstance(stamp, maxNumberIterations)
{
    public override decimal SkillEffectValue => healValue;

    protected override void ApplyEffect(IFighter target)
    {
        ICreatureConstants constants = target.CreatureModel.CreatureConstants;
        decimal limit = constants.CombatConsecutiveHealDebuffMax;
        decimal reduction = enrage.CurrentEnrage is { EffectType: RageEffectType.HealReduction } step ? step.Value : 0;

        if (EffectType == EffectTypeEnum.Heal_Instant)
        {
            reduction += target.ConsecutiveHealDebuff;
            target.ConsecutiveHealDebuff = Math.Min(target.ConsecutiveHealDebuff + constants.CombatConsecutiveHealDebuff, limit);
        }

        // Does not round the amount, so a reduced heal can lead to fractions of health.
        target.ChangeHealth(healValue * (1 - Math.Min(reduction, limit)), EffectType, DamageType, HeroImmortal, 0);
    }
}
