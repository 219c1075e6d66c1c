namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Converts messages about skills to the skills that the battle rules use.</summary>
    public static class SkillFactory
    {
        public static Skill Create(Msg.SkillResponse skill) => new(
            skill.Key, SkillEffectFactory.Create(skill.MainEffect),
            skill.SecondEffect is { } second ? SkillEffectFactory.Create(second) : null,
            skill.ActionCost, skill.SkillVFX, skill.SkillIcon, (SecondEffectTrigger)skill.SecondEffectTrigger);
    }

    /// <summary>Converts messages about the effects of a skill to those that the battle rules use.</summary>
    public static class SkillEffectFactory
    {
        public static SkillEffect Create(Msg.SkillEffectResponse effect) => new(
            effect.Key, effect.PersonalEffectVFX, (SkillTargetEnum)effect.SkillTarget, (TargetAmountEnum)effect.TargetAmount,
            (EffectTypeEnum)effect.EffectType, (StatType)effect.DamageType, effect.HitChance, effect.CritChance,
            Create(effect.Amount), Create(effect.Length), (EffectReleaseTime)effect.ReleaseTime, (HitChanceMath)effect.HitChanceMath);

        private static SkillEffectParams Create(Msg.SkillEffectParamsResponse formula) =>
            new(formula.WeaponPowerMultipler, (StatType)formula.Stat, formula.StatMultiplier, formula.BaseValue);
    }
}
