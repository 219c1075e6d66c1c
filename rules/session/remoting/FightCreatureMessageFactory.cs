/*
 * Copies two kinds of server state into messages: the effects that still last on fighters, and the
 * global combat settings. The two methods do not depend on each other and keep no state; each call
 * builds new objects. Nothing is calculated here. Enums cross as their integer numbers, so
 * renumbering one of them changes what the client receives.
 */
namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>
/// Describes the lasting effects on fighters and the combat constants. The client needs them to get the same battle results as the server.
/// </summary>
public static class FightCreatureMessageFactory
{
    /// <summary>
    /// The collection expression runs the query at once, so effects that are added to or removed
    /// from the source later do not alter this list. The order of the source is kept, and an empty
    /// source gives an empty list.
    /// </summary>
    public static List<SkillEffectInstance> Create(IEnumerable<ISkillEffectInstance> lastingSkillsEffects) =>
    [
        .. lastingSkillsEffects.Select(effect => new SkillEffectInstance
        {
            Value = effect.SkillEffectValue,
            EffectKey = effect.EffectKey,
            EffectType = (int)effect.EffectType,
            DamageType = (int)effect.DamageType,
            IterationCount = effect.IterationCount,
            MaxNumberIterations = effect.MaxNumberIterations,
            ReleaseTime = (int)effect.ReleaseTime,
            HeroImmortal = effect.HeroImmortal,
            EffectVfxKey = effect.EffectVFXTriggerKey,
        }),
    ];

    /// <summary>
    /// Arguments are passed by name, because two swapped positional values of the same type would
    /// compile without a warning. One pair has different names on its two sides: healthEnduranceMod
    /// gets EnduranceHpBonus.
    /// </summary>
    public static CreatureDataForCalculationsResponse GenetareCreatureDataForCalculationsResponce(IStuff stuff)
    {
        // The settings are read once, so that the whole message is built from the same value of
        // GlobalVariables.Combat.
        CombatStruct combat = stuff.GlobalVariables.Combat;
        return new CreatureDataForCalculationsResponse(
            combatDodgeRecoveryArg: combat.CombatDodgeRecoveryArg,
            combatMaxDodgeRecovery: combat.CombatMaxDodgeRecovery,
            combatDodgeRecoveryPenalty: combat.CombatDodgeRecoveryPenalty,
            combatDodgeRecoveryMin: combat.CombatDodgeRecoveryMin,
            combatAoeEffectDodgeReduce: combat.CombatAoeEffectDodgeReduce,
            combatSingleEffectDodgeReduce: combat.CombatSingleEffectDodgeReduce,
            speedDodgeInfluence: combat.SpeedDodgeInfluence,
            competitionImportance: combat.CompetitionImportance,
            dexHitInfluence: combat.DexHitInfluence,
            skillCdSpeedMod: combat.SkillCdSpeedMod,
            cdSpeedInfluenceMin: combat.CdSpeedInfluenceMin,
            cdSpeedInfluenceMax: combat.CdSpeedInfluenceMax,
            skipApCost: combat.SkipApCost,
            dexCritInfluence: combat.DexCritInfluence,
            resInfluence: combat.ResInfluence,
            combatNegativeResistDmgCoeff: combat.CombatNegativeResistDmgCoeff,
            combatNegativeResistDmgLogBase: combat.CombatNegativeResistDmgLogBase,
            slowResistance: combat.SlowResistance,
            maxSlowResistance: combat.MaxSlowResistance,
            healthEnduranceMod: combat.EnduranceHpBonus,
            combatConsecutiveHealDebuff: combat.CombatConsecutiveHealDebuff,
            combatConsecutiveHealDebuffMax: combat.CombatConsecutiveHealDebuffMax,
            combatSerialAttackSingleDodgeReduction: combat.CombatSerialAttackSingleDodgeReduction,
            combatSerialAttackAoEDodgeReduction: combat.CombatSerialAttackAoEDodgeReduction);
    }
}
