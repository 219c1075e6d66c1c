using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The formulas that turn stats and a skill effect into chances (in percent), amounts, lengths and costs.</summary>
public static class CreatureStatsCalculator
{
    public static decimal GetEfficientHitChance(IStatsHolder<IReadOnlyStat> statsHolder, decimal skillEffectHitChance) =>
        statsHolder[StatType.Accuracy].Value + skillEffectHitChance;

    public static decimal GetCriticalHitChance(IStatsHolder<IReadOnlyStat> statsHolder, decimal skillEffectCritChance) =>
        statsHolder[StatType.Critical].Value + skillEffectCritChance;

    /// <summary>The hit chance that is shown to the player, before any target is known.</summary>
    public static decimal GetHitChance(
        IStatsHolder<IReadOnlyStat> statsHolder, decimal skillEffectHitChance, HitChanceMath hitChanceMath, decimal bonusHitChance) =>
        hitChanceMath.OrThrow(UnknownMath) switch
        {
            HitChanceMath.None => skillEffectHitChance,
            HitChanceMath.Hit_and_dodge => GetEfficientHitChance(statsHolder, skillEffectHitChance) + bonusHitChance,
        };

    /// <summary>The chance of one roll in battle. For an effect that cannot be dodged, asking moves the sender's C value.</summary>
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

        // Replaced, not summed: the chance doubles after a miss and then grows no more.
        decimal MoveCValue()
        {
            decimal previous = sender.CurrentCValue;
            sender.CurrentCValue = GetCValue(skillEffectHitChance);
            return previous + sender.CurrentCValue;
        }
    }

    /// <summary>The chance of a first attempt, for a nominal chance in a scheme where a miss makes the next attempt likelier.</summary>
    public static decimal GetCValue(decimal hitChance) =>
        0.5853003m
        - 0.1943978m * hitChance
        + 0.03404688m * Pow(hitChance, 2)
        - 0.0007567142m * Pow(hitChance, 3)
        + 0.0000101699m * Pow(hitChance, 4)
        - 0.000000048241m * Pow(hitChance, 5);

    /// <summary>A whole power; exponents below 1 count as 1.</summary>
    public static decimal Pow(decimal x, int y)
    {
        decimal result = x;
        for (int i = 1; i < y; i++)
            result *= x;
        return result;
    }

    /// <summary>The amount of an effect in the hands of this caster, unrounded.</summary>
    public static decimal GetSkillEffectParamValue(IStatsHolder<IReadOnlyStat> statsHolder, SkillEffect skillEffect)
    {
        decimal amount = Evaluate(statsHolder, skillEffect.Amount, skillEffect.Amount.Stat);
        return EffectTraits.Of(skillEffect.EffectType).ScaledBy is { } gift ? amount * (1 + statsHolder[gift].Value / 100) : amount;
    }

    /// <summary>How many turns an effect lasts. It grows with the stat that the amount names; the length's own is not read.</summary>
    public static int GetSkillEffectDuration(IStatsHolder<IReadOnlyStat> statsHolder, SkillEffect skillEffect) =>
        (int)Math.Floor(Evaluate(statsHolder, skillEffect.Length, skillEffect.Amount.Stat));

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
