/*
 * Loads the skill effects and checks each row against the traits of its effect type. The traits
 * decide which rules apply to duration, release time and stat, and CheckDamageType handles the
 * damage type at the end. The rules do not exclude each other, so one row can collect several
 * messages.
 */
namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the skill effects. A lasting effect needs a duration and, except for a ward, a release time. All stats must exist.
/// </summary>
public sealed class SkillEffectReceiver() : FileReceiver<StuffSkillEffect>("SkillEffects.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffSkillEffect row in Items)
        {
            // The rules below, starting with the lookup of the traits, run only for rows that pass
            // this check.
            if (!HasKnownMembers(row)) continue;

            EffectTraits traits = EffectTraits.Of(row.EffectType);
            // Such an effect may stand in the table as long as no skill names it, as main or
            // secondary effect.
            if (traits.UselessOn == UselessOn.All && stuff.Get<StuffSkill>().Any(skill => skill.Effects.Values.Contains(row.Key)))
                AddBuildError(row.At(nameof(row.EffectType)), $"A skill cannot have an effect of type {row.EffectType}. ");

            if (traits.Lasts && row.LengthBase < 1)
            {
                AddError(
                    row.At(nameof(row.LengthBase)),
                    $"Skill effect {row.Key} has type {row.EffectType}, lengthBase must be greater than 0. ");
            }

            // Tests the length, not traits.Lasts, so a type that does not last but has LengthBase
            // 2 also needs a release time, unless it counts hits.
            if (row.LengthBase > 0 && !traits.CountsHits && row.ReleaseTime == EffectReleaseTime.None)
            {
                AddError(
                    row.At(nameof(row.ReleaseTime)),
                    $"Skill effect {row.Key} has LengthBase {row.LengthBase}, EffectType {row.EffectType} and ReleaseTime None. ");
            }

            if (row is { HitChanceMath: HitChanceMath.None, HitChance: > 107 })
                AddWarning(row.At(nameof(row.HitChance)), "With HitChanceMath None, a chance above 107 is worse than 100. ");

            ValidationHelper.ValidateStat(row.AmountParam, row.At(nameof(row.AmountParam)), AddBuildError);
            CheckDamageType(row, traits);
        }
    }

    private void CheckDamageType(StuffSkillEffect row, EffectTraits traits)
    {
        Place place = row.At(nameof(row.DamageType));
        if (traits.ChangesStat) ValidationHelper.ValidateStat(row.DamageType, place, AddBuildError);
        // Both warnings below concern a missing type only.
        if (row.DamageType != StatType.None) return;

        if (traits.ChangesStat) AddWarning(place, $"{row.Key} has the type {row.EffectType} but no stat, so it has no effect. ");
        if (row.EffectType is EffectTypeEnum.Dmg_Instant or EffectTypeEnum.Dmg_Timed)
            AddWarning(place, $"{row.Key} has no type of damage, so players see the text #effectdmg_none#. ");
    }
}
