/*
 * Converts skills with their effects to messages. Create for a Skill looks for a finished message
 * in a table keyed by the skill object and calls Describe only on a miss. Describe converts both
 * effects, and each of these converts its amount and length.
 */
using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Describes skills to the client, which does not have the tables of skills.</summary>
public static class SkillsResponseFactory
{
    // Skills never change, and the server never changes their messages. All sessions therefore share them.
    private static readonly ConditionalWeakTable<Skill, SkillResponse> Described = [];

    /// <summary>
    /// The list is new for each call, but the messages in it are shared and must not be changed.
    /// </summary>
    public static List<SkillResponse> GenerateSkillsResponse(IEnumerable<Skill> skills) => [.. skills.Select(Create)];

    public static SkillResponse Create(Skill skill) => Described.GetValue(skill, Describe);

    /// <summary>
    /// Null stays null, so a skill can lack an effect. Effects have no cache of their own; they are
    /// kept as part of the skill's message.
    /// </summary>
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

    /// <summary>
    /// Only the parameters are sent; no amount or length is calculated here.
    /// </summary>
    private static SkillEffectParamsResponse Create(SkillEffectParams effect) =>
        new(effect.WeaponPowerMulti, (int)effect.Stat, effect.StatMultiplier, effect.BaseValue);
}
