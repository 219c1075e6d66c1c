namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Gives the client the numbers that it needs to run the battle rules as the server does.</summary>
public static class FightCreatureMessageFactory
{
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

    public static CreatureDataForCalculationsResponse GenetareCreatureDataForCalculationsResponce(IStuff stuff)
    {
        CombatStruct combat = stuff.GlobalVariables.Combat;
        return new CreatureDataForCalculationsResponse
        {
            CombatDodgeRecoveryArg = combat.CombatDodgeRecoveryArg,
            CombatMaxDodgeRecovery = combat.CombatMaxDodgeRecovery,
            CombatDodgeRecoveryPenalty = combat.CombatDodgeRecoveryPenalty,
            CombatDodgeRecoveryMin = combat.CombatDodgeRecoveryMin,
            CombatAoeEffectDodgeReduce = combat.CombatAoeEffectDodgeReduce,
            CombatSingleEffectDodgeReduce = combat.CombatSingleEffectDodgeReduce,
            SpeedDodgeInfluence = combat.SpeedDodgeInfluence,
            CompetitionImportance = combat.CompetitionImportance,
            DexHitInfluence = combat.DexHitInfluence,
            SkillCdSpeedMod = combat.SkillCdSpeedMod,
            CdSpeedInfluenceMin = combat.CdSpeedInfluenceMin,
            CdSpeedInfluenceMax = combat.CdSpeedInfluenceMax,
            SkipApCost = combat.SkipApCost,
            DexCritInfluence = combat.DexCritInfluence,
            ResInfluence = combat.ResInfluence,
            CombatNegativeResistDmgCoeff = combat.CombatNegativeResistDmgCoeff,
            CombatNegativeResistDmgLogBase = combat.CombatNegativeResistDmgLogBase,
            SlowResistance = combat.SlowResistance,
            MaxSlowResistance = combat.MaxSlowResistance,
            HealthEnduranceMod = combat.EnduranceHpBonus,
            CombatConsecutiveHealDebuff = combat.CombatConsecutiveHealDebuff,
            CombatConsecutiveHealDebuffMax = combat.CombatConsecutiveHealDebuffMax,
            CombatSerialAttackSingleDodgeReduction = combat.CombatSerialAttackSingleDodgeReduction,
            CombatSerialAttackAoEDodgeReduction = combat.CombatSerialAttackAoEDodgeReduction,
        };
    }
}
