using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The formulas for the chances (in percent), amounts, durations and costs of skills.</summary>
public static class CreatureStatsCalculator
{
    public static decimal GetEfficientHitChance(IStatsHolder<IReadOnlyStat> statsHolder, decimal skillEffectHitChance) =>
        statsHolder[StatType.Accuracy].Value + skillEffectHitChance;

    public static decimal GetCriticalHitChance(IStatsHolder<IReadOnlyStat> statsHolder, decimal skillEffectCritChance) =>
        statsHolder[StatType.Critical].Value + skillEffectCritChance;

    /// <summary>Returns the hit chance that the description of a skill shows. It ignores the evasion of the targets.</summary>
    public static decimal GetHitChance(
        IStatsHolder<IReadOnlyStat> statsHolder, decimal skillEffectHitChance, HitChanceMath hitChanceMath, decimal bonusHitChance) =>
        hitChanceMath.OrThrow(UnknownMath) switch
        {
            HitChanceMath.None => skillEffectHitChance,
            HitChanceMath.Hit_and_dodge => GetEfficientHitChance(statsHolder, skillEffectHitChance) + bonusHitChance,
        };

    /// <summary>
    /// Returns the hit chance for one attempt in a battle. For an effect that cannot be dodged, the chance is higher if the sender's
    /// previous attempt with such an effect has missed.
    /// </summary>
    public static decimal GetHitChance(
        IFighter sender, IFighter target, decimal skillEffectHitChance, HitChanceMath hitChanceMath, decimal bonusHitChance)
    {
        return hitChanceMath.OrThrow(UnknownMath) switch
        {
            HitChanceMath.Hit_and_dodge =>
                GetEfficientHitChance(sender.CreatureStatsSum, skillEffectHitChance) - EvasionLeft() + bonusHitChance,
            HitChanceMath.None => MoveCValue(),
        };

        decimal EvasionLeft() => target.CreatureStatsSum.EvasionRating.Value - target.DodgeReduce;

        // Returns the C value, which is the chance of the first attempt. After a miss, adds the C value of the previous attempt. If the
        // same effect is repeated, the chance therefore doubles after the first miss and then stays the same until an attempt hits.
        decimal MoveCValue()
        {
            decimal previous = sender.CurrentCValue;
            sender.CurrentCValue = GetCValue(skillEffectHitChance);
            return previous + sender.CurrentCValue;
        }
    }

    /// <summary>
    /// Returns the C value for a hit chance. This is the chance of the first attempt. After a miss, the next attempt has a higher chance.
    /// </summary>
    public static decimal GetCValue(decimal hitChance) =>
        0.5853003m
        - 0.1943978m * hitChance
        + 0.03404688m * Pow(hitChance, 2)
        - 0.0007567142m * Pow(hitChance, 3)
        + 0.0000101699m * Pow(hitChance, 4)
        - 0.000000048241m * Pow(hitChance, 5);

    /// <summary>Returns x to the power of y. An exponent below 1 is treated as 1.</summary>
    public static decimal Pow(decimal x, int y)
    {
        decimal result = x;
        for (int i = 1; i < y; i++)
            result *= x;
        return result;
    }

    /// <summary>Returns the amount of an effect, such as its damage, for a sender with these stats. The amount is not rounded.</summary>
    public static decimal GetSkillEffectParamValue(IStatsHolder<IReadOnlyStat> statsHolder, SkillEffect skillEffect)
    {
        decimal amount = Evaluate(statsHolder, skillEffect.Amount, skillEffect.Amount.Stat);
        return EffectTraits.Of(skillEffect.EffectType).ScaledBy is { } gift ? amount * (1 + statsHolder[gift].Value / 100) : amount;
    }

    /// <summary>
    /// Returns the number of turns that an effect lasts. It depends on the same stat as the effect's amount, although skills also define a
    /// stat for the length.
    /// </summary>
    public static int GetSkillEffectDuration(IStatsHolder<IReadOnlyStat> statsHolder, SkillEffect skillEffect) =>
        int.CreateSaturating(Math.Floor(Evaluate(statsHolder, skillEffect.Length, skillEffect.Amount.Stat)));

    public static decimal GetSkillUseCost(IStatsHolder<IReadOnlyStat> statsHolder, ICreatureConstants creatureConstants, decimal skillCost)
    {
        decimal factor = statsHolder[StatType.ActionCost].Value;
        return skillCost * Mathf.Clamp(factor, creatureConstants.CdSpeedInfluenceMin, creatureConstants.CdSpeedInfluenceMax);
    }

    public static decimal GetDamageTakenMultiplier(ICreatureStatsSum<IReadOnlyStat> targetCreature, StatType damageType) =>
        damageType switch
        {
            StatType.PhysicalDamage => targetCreature.PhysicalDamageTakenMultiplier.Value,
            StatType.ThermicalDamage => targetCreature.ThermicalDamageTakenMultiplier.Value,
            StatType.ChemicalDamage => targetCreature.ChemicalDamageTakenMultiplier.Value,
            _ => 1,
        };

    private static ArgumentException UnknownMath(HitChanceMath hitChanceMath) => new($"Unknow HitChanceMath type - {hitChanceMath}");

    private static decimal Evaluate(IStatsHolder<IReadOnlyStat> stats, SkillEffectParams terms, StatType scalingStat)
    {
        decimal scaling = scalingStat == StatType.None ? 0 : stats[scalingStat].Value;
        return stats[StatType.FirePower].Value * terms.WeaponPowerMulti + scaling * terms.StatMultiplier + terms.BaseValue;
    }
}
