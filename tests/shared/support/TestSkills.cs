namespace Brassfold.Cinderlot.Tests.Shared;

/// <summary>Helpers to define skills. The key and the VFX key of an effect are the name of its type.</summary>
internal static class TestSkills
{
    public enum Aim { Enemy, Enemies, Ally, Allies, Self }

    public static SkillEffect Effect(
        EffectTypeEnum type,
        Aim aim = Aim.Enemy,
        decimal amount = 10,
        decimal length = 0,
        StatType stat = StatType.None,
        decimal hit = 60,
        HitChanceMath math = HitChanceMath.Hit_and_dodge,
        StatType scalesWith = StatType.None)
    {
        SkillTargetEnum side = aim switch
        {
            Aim.Enemy or Aim.Enemies => SkillTargetEnum.Enemy,
            Aim.Ally or Aim.Allies => SkillTargetEnum.Ally,
            _ => SkillTargetEnum.Self,
        };
        EffectReleaseTime releaseTime = type switch
        {
            Dmg_Timed or Heal_Timed => EffectReleaseTime.StepStart,
            Buff or Debuff or Taunt or Mark or Confusion => EffectReleaseTime.StepEnd,
            _ => EffectReleaseTime.None,
        };
        return new SkillEffect(
            $"{type}", $"{type}", side, aim is Aim.Enemies or Aim.Allies ? TargetAmountEnum.All : TargetAmountEnum.One, type, stat, hit, 0,
            new SkillEffectParams(1, scalesWith, 0.5m, amount), new SkillEffectParams(0, StatType.None, 0, length), releaseTime, math);
    }

    public static Skill SkillOf(
        SkillEffect main, SkillEffect? second = null, SecondEffectTrigger trigger = SecondEffectTrigger.Always, decimal cost = 100) =>
        new(main.Key, main, second, cost, "", "", trigger);

    public static CellBehavior Rule(
        Skill skill,
        int priority = 0,
        float health = 0,
        int moreThan = 0,
        CharacterRoleEnum[]? roles = null,
        (int Min, int Max) delay = default,
        bool repeatsBuffs = false) =>
        new(priority, skill.Key, health, moreThan, roles ?? [], delay.Min, delay.Max, repeatsBuffs ? 1 : 0);
}
