using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Describes skills to the client, which has no skill tables of its own.</summary>
public static class SkillsResponseFactory
{
    // Creatures share their skills, which never change. The server only sends these, so all sessions share them too.
    private static readonly ConditionalWeakTable<Skill, SkillResponse> Described = [];

    public static List<SkillResponse> GenerateSkillsResponse(IEnumerable<Skill> skills) => [.. skills.Select(Create)];

    public static SkillResponse Create(Skill skill) => Described.GetValue(skill, Describe);

    public static SkillEffectResponse? Create(SkillEffect? effect) => effect is null ? null : new()
    {
        Key = effect.Key,
        PersonalEffectVFX = effect.PersonalEffectVFX,
        SkillTarget = (int)effect.SkillTarget,
        TargetAmount = (int)effect.TargetAmount,
        EffectType = (int)effect.EffectType,
        DamageType = (int)effect.DamageType,
        HitChance = effect.HitChance,
        CritChance = effect.CritChance,
        Amount = Create(effect.Amount),
        Length = Create(effect.Length),
        ReleaseTime = (int)effect.ReleaseTime,
        HitChanceMath = (int)effect.HitChanceMath,
    };

    private static SkillResponse Describe(Skill skill) => new()
    {
        Key = skill.Key,
        MainEffect = Create(skill.MainEffect),
        SecondEffect = Create(skill.SecondEffect),
        ActionCost = skill.ActionCost,
        SkillVFX = skill.SkillVFX,
        SkillIcon = skill.SkillIcon,
        SecondEffectTrigger = (int)skill.SecondEffectTrigger,
    };

    private static SkillEffectParamsResponse Create(SkillEffectParams terms) =>
        new(terms.WeaponPowerMulti, (int)terms.Stat, terms.StatMultiplier, terms.BaseValue);
}
