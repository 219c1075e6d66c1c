/*
 * Turns a skill effect, or the stored values of one, into the matching effect instance. The first
 * overload calculates the value from the sender's stats, and for damage also from the target's,
 * while the second takes finished values and accepts only lasting types. Both first pack the
 * descriptive data into an EffectStamp and then choose the class by effect type. Damage and
 * debuffs carry negative values, healing and buffs are passed on without negation. The factory
 * keeps no state and does not apply the effects it creates.
 */
namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Creates effects with their amount and duration, and restores the lasting effects of a saved battle.</summary>
public static class SkillEffectInstanceFactory
{
    /// <summary>Creates the effect on one target. <paramref name="criticalCoefficient"/> is 2 for a critical hit, otherwise 1.</summary>
    public static ISkillEffectInstance GenerateSkillEffectInstance(
        IFighter sender, IFighter target, SkillEffect skillEffect, int criticalCoefficient, bool immortalHero, IEnrageContainer enrage)
    {
        var stamp = new EffectStamp(
            skillEffect.Key, skillEffect.EffectType, IsCrit: criticalCoefficient > 1, skillEffect.DamageType,
            skillEffect.PersonalEffectVFX, skillEffect.ReleaseTime, immortalHero);

        // The local functions below run only in the chosen arm, so a Cleanse never calculates an
        // amount or a duration. There is no default arm: a new enum member needs its own arm here
        // and in the second overload, otherwise the switch throws at run time.
        return skillEffect.EffectType switch
        {
            EffectTypeEnum.Dmg_Instant or EffectTypeEnum.SerialStrike => new DamageSkillEffectInstance(-Damage(), stamp, 1),
            EffectTypeEnum.Dmg_Timed => new DamageSkillEffectInstance(-Damage(), stamp, Duration()),
            EffectTypeEnum.Heal_Instant => new HealSkillEffectInstance(RoundValue(Amount()), stamp, enrage, 1),
            EffectTypeEnum.Heal_Timed => new HealSkillEffectInstance(RoundValue(Amount()), stamp, enrage, Duration()),
            EffectTypeEnum.Buff => Held(Amount(), Duration()),
            EffectTypeEnum.Debuff or EffectTypeEnum.Confusion => Held(-Amount(), Duration()),
            EffectTypeEnum.Taunt or EffectTypeEnum.Mark => Held(0, Duration()),
            EffectTypeEnum.Ward => Held(0, int.CreateSaturating(skillEffect.Length.BaseValue)),
            EffectTypeEnum.SlowedOnce => new SpendActivityPointsSkillInstance(RoundValue(Amount()), stamp),
            EffectTypeEnum.SpeededOnce => new AddActivityPointsSkillInstance(RoundValue(Amount()), stamp),
            EffectTypeEnum.Cleanse => new CleanseSkillInstance(stamp),
            EffectTypeEnum.Missed or EffectTypeEnum.None =>
                throw new KeyNotFoundException($"A skill cannot have an effect of type {skillEffect.EffectType}"),
        };

        // The critical coefficient multiplies before any rounding: 10.4 with coefficient 2 gives
        // 20.8 and then 21, not 20.
        decimal Amount() => CreatureStatsCalculator.GetSkillEffectParamValue(sender.CreatureStatsSum, skillEffect) * criticalCoefficient;
        // The minimum of RoundValue applies after the target's multiplier, so a hit costs at least
        // 1 even if the multiplier is 0. An amount of 30 with multiplier 0.75 gives 22.5, which
        // rounds to 22 and is stored as -22.
        int Damage() => RoundValue(Amount() * CreatureStatsCalculator.GetDamageTakenMultiplier(target.CreatureStatsSum, stamp.DamageType));
        int Duration() => CreatureStatsCalculator.GetSkillEffectDuration(sender.CreatureStatsSum, skillEffect);
        // Unlike damage and healing, the value stays an unrounded decimal. The wait flag is set
        // only when the creature targets itself.
        MagicSkillEffectInstance Held(decimal value, int length) => new(value, wait: sender == target, stamp, length);
    }

    /// <summary>
    /// Restores a lasting effect from a saved battle or from the data that the server sends to the client. Neither contains <c>IsCrit</c>
    /// and <c>Wait</c>, so both are false.
    /// </summary>
    public static ISkillEffectInstance GenerateSkillEffectInstance(
        decimal value,
        string effectKey,
        EffectTypeEnum effectType,
        StatType damageType,
        int iterationCount,
        int maxNumberIterations,
        EffectReleaseTime releaseTime,
        bool heroImmortal,
        IEnrageContainer enrage,
        string skillEffectVFX)
    {
        var stamp = new EffectStamp(effectKey, effectType, IsCrit: false, damageType, skillEffectVFX, releaseTime, heroImmortal);
        // The value is passed on unchanged, so it must already have the sign that the first
        // overload gives it, for example -22 for timed damage. Negating it here would reverse the
        // effect.
        ISkillEffectInstance instance = effectType switch
        {
            EffectTypeEnum.Dmg_Timed => new DamageSkillEffectInstance(value, stamp, maxNumberIterations),
            EffectTypeEnum.Heal_Timed => new HealSkillEffectInstance(value, stamp, enrage, maxNumberIterations),
            EffectTypeEnum.Buff or EffectTypeEnum.Debuff or EffectTypeEnum.Confusion or EffectTypeEnum.Taunt or EffectTypeEnum.Mark
                or EffectTypeEnum.Ward => new MagicSkillEffectInstance(value, wait: false, stamp, maxNumberIterations),
            EffectTypeEnum.Dmg_Instant or EffectTypeEnum.SerialStrike or EffectTypeEnum.Heal_Instant or EffectTypeEnum.Cleanse
                or EffectTypeEnum.SlowedOnce or EffectTypeEnum.SpeededOnce or EffectTypeEnum.Missed or EffectTypeEnum.None =>
                throw new KeyNotFoundException($"An effect of type {effectType} does not last and cannot have been stored"),
        };
        // The constructors receive only the maximum number of iterations, so the progress already
        // made has to be set afterwards.
        instance.IterationCount = iterationCount;
        return instance;
    }

    /// <summary>
    /// Misses are created here because both overloads throw for the type Missed.
    /// </summary>
    public static ISkillEffectInstance GenerateMissedSkillInstance() => new MissedSkillEffectInstance();

    public static ISkillEffectInstance GenerateDefaultSkillInstance() => new DefaultSkillEffectInstance();

    /// <summary>
    /// Rounds to the nearest integer, and values such as 2.5 to the nearest even integer. The minimum is 1, the maximum <see
    /// cref="int.MaxValue"/>.
    /// </summary>
    public static int RoundValue(decimal value) => Mathf.RoundToInt(Mathf.Clamp(value, 1, int.MaxValue));
}
