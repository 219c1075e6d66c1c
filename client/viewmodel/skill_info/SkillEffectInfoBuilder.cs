using static Brassfold.Cinderlot.ViewModel.SkillInfo.SkillDescriptionProcessor;

namespace Brassfold.Cinderlot.ViewModel.SkillInfo;

/// <summary>Creates the descriptions of a skill's two effects with the numbers of a certain hero, monster or recruit.</summary>
public sealed class SkillEffectInfoBuilder(Skill skill, SkillUser user, ICreatureConstants constants, ILocalization localization)
{
    public SkillEffectInfoViewModel BuildMain() => Build(skill.MainEffect, "skillinfo_type", withCost: true);

    public SkillEffectInfoViewModel BuildSecond() =>
        skill.SecondEffect is { } effect ? Build(effect, "skillinfo_secondeffect", withCost: false) : SkillEffectInfoViewModel.Hidden;

    private SkillEffectInfoViewModel Build(SkillEffect effect, string titleKey, bool withCost) => new(
        IsVisibility: true,
        $"{localization.GetText(titleKey)}: {GetEffectType(effect, localization).Color(UIColors.Corn)}",
        IsUniqueSkill(effect) ? withCost ? [CostRow()] : [] : [.. Rows(effect, withCost)],
        GetSkillEffectDescription(effect, user, localization),
        effect.Amount,
        effect.EffectType);

    private IEnumerable<SkillEffectInfoRow> Rows(SkillEffect effect, bool withCost)
    {
        yield return HitChanceRow(effect);
        yield return new(
            GetDamageName(effect, localization), GetDamageTypeValue(effect, user.Amount(effect)), IsEllapsisValue: true,
            GetFormuleSkillEffectParamValue(effect, localization));
        if (TypeWithLength(effect)) yield return DurationRow(effect);
        if (effect.EffectType == EffectTypeEnum.Heal_Instant) yield return RepeatedHealRow();
        if (withCost) yield return CostRow();
        yield return new(
            localization.GetText("skillinfo_target"), GetTargetName(effect, localization).Color(UIColors.Corn), IsEllapsisValue: false, "");
    }

    private SkillEffectInfoRow HitChanceRow(SkillEffect effect) => effect.HitChanceMath == HitChanceMath.Hit_and_dodge
        ? new(
            localization.GetText("effect_accuracy"), FormatWithoutPercent(user.HitChance(effect)), IsEllapsisValue: true,
            GetFormulaHitChance(constants, effect.HitChance, localization))
        : new(localization.GetText("effect_procchance"), GenerateEffectValue(user.HitChance(effect)), IsEllapsisValue: true, "");

    private SkillEffectInfoRow DurationRow(SkillEffect effect)
    {
        SkillFigure turns = user.Duration(effect);
        string length = $"{turns.Format(value => $"{value}")} {Helper.GetTurnsText(localization, turns.Min)}";
        return new(localization.GetText("effect_length"), length, IsEllapsisValue: false, GetFormulaDuration(effect, localization));
    }

    /// <summary>
    /// Creates a row that shows by how much each instant heal weakens the next ones on the same creature until its next turn.
    /// </summary>
    private SkillEffectInfoRow RepeatedHealRow() => new(
        localization.GetText("effect_heal_repeated"), $"-{constants.CombatConsecutiveHealDebuff:0%}", IsEllapsisValue: false, "");

    private SkillEffectInfoRow CostRow() => new(
        localization.GetText("bar_charinfo_skillinfo_label_apcost"),
        $"{user.Cost(skill, constants).Format(value => $"{value:0}")} {localization.GetText("stattype_actionpoints")}",
        IsEllapsisValue: true,
        GetFormulaSkillCost(skill.ActionCost, localization));
}
