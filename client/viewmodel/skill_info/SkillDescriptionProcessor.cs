using EffectTraits = Brassfold.Cinderlot.Model.Shared.Battle.EffectTraits;

namespace Brassfold.Cinderlot.ViewModel.SkillInfo;

/// <summary>Creates the texts that describe the effect of a skill. The battle rules calculate the numbers.</summary>
public static class SkillDescriptionProcessor
{
    private const string Plus = " + ";

    public static string GetEffectType(SkillEffect skillEffect, ILocalization localization)
    {
        string name = localization.GetText(GetEffectNameKey(skillEffect.EffectType));
        return skillEffect.EffectType
            is EffectTypeEnum.Dmg_Instant or EffectTypeEnum.Dmg_Timed or EffectTypeEnum.Buff or EffectTypeEnum.Debuff
            ? $"{skillEffect.DamageType.Localize("effectdmg", localization)} {name}"
            : name;
    }

    public static string GetTargetName(SkillEffect effect, ILocalization localization) => localization.GetText(
        "effecttarget_" + effect.SkillTarget.LowerName()
        + (effect.SkillTarget == SkillTargetEnum.Self ? "" : effect.TargetAmount.LowerName()));

    public static string GetDamageName(SkillEffect effect, ILocalization localization) =>
        localization.GetText(effect.EffectType is EffectTypeEnum.Dmg_Instant or EffectTypeEnum.Dmg_Timed ? "effect_dmg" : "effect_amount");

    /// <summary>Whether the effect is described by a sentence instead of a table.</summary>
    public static bool IsUniqueSkill(SkillEffect skillEffect) => skillEffect.EffectType
        is EffectTypeEnum.Taunt or EffectTypeEnum.SlowedOnce or EffectTypeEnum.Cleanse or EffectTypeEnum.Mark
        or EffectTypeEnum.Ward or EffectTypeEnum.SerialStrike or EffectTypeEnum.Confusion;

    public static bool TypeWithLength(SkillEffect effect) => EffectTraits.Of(effect.EffectType).Lasts;

    /// <summary>Returns the sentence that describes a unique effect. Returns an empty text for all other effects.</summary>
    public static string GetSkillEffectDescription(SkillEffect effect, SkillUser user, ILocalization localization)
    {
        decimal length = effect.Length.BaseValue;
        return effect.EffectType switch
        {
            EffectTypeEnum.Taunt => GetText("effecthard_taunt", Chance(), Figure(user.Duration(effect)), Target()),
            EffectTypeEnum.SlowedOnce => GetText("effecthard_stun", Chance(), Figure(user.Amount(effect)), Target()),
            EffectTypeEnum.Cleanse => GetText("effecthard_cleanse", Chance(), Target()),
            EffectTypeEnum.Mark => GetText("effecthard_mark", Chance(), Figure(user.Duration(effect)), Target()),
            EffectTypeEnum.Ward => GetText("effectdesc_ward", Number(user.IsRecruit ? $"{length:0}" : $"{(int)length}")),
            EffectTypeEnum.Confusion => GetText("effectdesc_confusion", Number($"{length:0}")),
            EffectTypeEnum.SerialStrike => GetText(
                "effectdesc_serial_strike", FormatWithoutPercent(user.Amount(effect)), FormatWithoutPercent(user.HitChance(effect)),
                Number(user.IsRecruit ? $"{length}" : $"{(int)length}")),
            EffectTypeEnum.Dmg_Instant or EffectTypeEnum.Dmg_Timed or EffectTypeEnum.Heal_Instant or EffectTypeEnum.Heal_Timed
                or EffectTypeEnum.Buff or EffectTypeEnum.Debuff or EffectTypeEnum.SpeededOnce
                or EffectTypeEnum.Missed or EffectTypeEnum.None => "",
        };

        string GetText(string key, params object[] args) =>
            localization.GetText_(key, "unique_skill_description", nameof(SkillDescriptionProcessor), args);

        string Chance() => GenerateEffectValue(user.HitChance(effect));
        string Target() => GetTargetName(effect, localization).Color(UIColors.Corn);
        static string Figure(SkillFigure figure) => figure.Format(value => Number($"{value:.#}"));
        static string Number(string text) => text.Color(UIColors.Green);
    }

    public static string GetFormulaHitChance(
        ICreatureConstants creatureConstants, decimal skillEffectHitChance, ILocalization localization) =>
        creatureConstants.AccuracyRatingDexterityMod == 0
            ? ""
            : Sum(skillEffectHitChance, Term("effectform_dexterity", creatureConstants.AccuracyRatingDexterityMod, localization));

    public static string GetFormulaSkillCost(decimal skillCost, ILocalization localization) =>
        $"{skillCost} × {localization.GetText("effectform_action_mod")}";

    public static string GetFormuleSkillEffectParamValue(SkillEffect skillEffect, ILocalization localization)
    {
        string formula = GetFormula(skillEffect.Amount, skillEffect.Amount.Stat, localization);
        return formula != "" && EffectTraits.Of(skillEffect.EffectType).ScaledBy is { } gift
            ? $"({formula}) × (100% + {gift.Localize("effectform", localization)})"
            : formula;
    }

    /// <summary>Returns the formula for the duration of an effect. The duration depends on the same stat as the amount.</summary>
    public static string GetFormulaDuration(SkillEffect skillEffect, ILocalization localization) =>
        GetFormula(skillEffect.Length, skillEffect.Amount.Stat, localization);

    public static string GetDamageTypeValue(SkillEffect skillEffect, SkillFigure amount) =>
        Helper.GetSkillEffectText(skillEffect, amount.Min, amount.Max ?? amount.Min);

    /// <summary>Formats a chance. The calculated value can exceed 100 %, but the displayed one cannot.</summary>
    public static string GenerateEffectValue(SkillFigure chance) =>
        $"{chance.Format(value => $"{Math.Min(value, 100):0}")}%".Color(UIColors.Green);

    /// <summary>
    /// Formats a number without a percent sign. Accuracy can exceed 100, because the target's evasion is subtracted from it.
    /// </summary>
    internal static string FormatWithoutPercent(SkillFigure figure) => figure.Format(value => $"{value:0}").Color(UIColors.Green);

    private static string GetFormula(SkillEffectParams terms, StatType stat, ILocalization localization)
    {
        string growth = Term("effectform_weaponpower", terms.WeaponPowerMulti, localization)
            + Term("effectform_" + stat.LowerName(), terms.StatMultiplier, localization);
        return growth == "" ? "" : Sum(terms.BaseValue, growth);
    }

    private static string Sum(decimal start, string growth) => start == 0 ? growth[Plus.Length..] : start + growth;

    private static string Term(string nameKey, decimal multiplier, ILocalization localization) =>
        multiplier == 0 ? "" : $"{Plus}{localization.GetText(nameKey)} × {multiplier}";

    private static string GetEffectNameKey(EffectTypeEnum type) => type switch
    {
        EffectTypeEnum.Dmg_Instant => "effecttype_dmg",
        EffectTypeEnum.Dmg_Timed => "effecttype_dot",
        EffectTypeEnum.Heal_Instant => "effecttype_heal",
        EffectTypeEnum.Heal_Timed => "effecttype_hot",
        EffectTypeEnum.Debuff => "effecttype_debuff",
        EffectTypeEnum.Buff => "effecttype_buff",
        EffectTypeEnum.Taunt => "effecttype_taunt",
        EffectTypeEnum.SlowedOnce => "effecttype_stun",
        EffectTypeEnum.Cleanse => "effecttype_cleanse",
        EffectTypeEnum.SpeededOnce => "effecttype_speeded_once",
        EffectTypeEnum.Mark => "effecttype_mark",
        EffectTypeEnum.Ward => "effecttype_ward",
        EffectTypeEnum.SerialStrike => "effecttype_serial_strike",
        EffectTypeEnum.Confusion => "effecttype_confusion",
        EffectTypeEnum.Missed or EffectTypeEnum.None =>
            throw new InvalidOperationException($"EffectNames dictionary does not contain specified key: {type}"),
    };
}
