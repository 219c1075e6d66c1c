namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Provides the combat constants from the tables to the shared battle rules.</summary>
public sealed class CreatureConstants(CombatStruct combat) : ICreatureConstants
{
    public decimal CombatDodgeRecoveryArg => combat.CombatDodgeRecoveryArg;

    public decimal CombatMaxDodgeRecovery => combat.CombatMaxDodgeRecovery;

    public decimal CombatDodgeRecoveryPenalty => combat.CombatDodgeRecoveryPenalty;

    public decimal CombatDodgeRecoveryMin => combat.CombatDodgeRecoveryMin;

    public decimal CombatAoeEffectDodgeReduce => combat.CombatAoeEffectDodgeReduce;

    public decimal CombatSingleEffectDodgeReduce => combat.CombatSingleEffectDodgeReduce;

    public decimal AccuracyRatingDexterityMod => combat.DexHitInfluence;

    public decimal EvasionRatingSpeedMod => combat.SpeedDodgeInfluence;

    public decimal HealthEnduranceMod => combat.EnduranceHpBonus;

    public decimal CriticalChanceDexterityMod => combat.DexCritInfluence;

    public decimal PhysicalResistanceMod => combat.ResInfluence;

    public decimal ThermicalResistanceMod => combat.ResInfluence;

    public decimal ChemicalResistanceMod => combat.ResInfluence;

    public decimal CombatNegativeResistDmgCoeff => combat.CombatNegativeResistDmgCoeff;

    public decimal CombatNegativeResistDmgLogBase => combat.CombatNegativeResistDmgLogBase;

    public decimal ActionCostSpeedMod => combat.SkillCdSpeedMod;

    public decimal CdSpeedInfluenceMin => combat.CdSpeedInfluenceMin;

    public decimal CdSpeedInfluenceMax => combat.CdSpeedInfluenceMax;

    public decimal SlowResistance => combat.SlowResistance;

    public decimal MaxSlowResistance => combat.MaxSlowResistance;

    public decimal SkipApCost => combat.SkipApCost;

    public float CompetitionImportance => combat.CompetitionImportance;

    public decimal CombatConsecutiveHealDebuff => combat.CombatConsecutiveHealDebuff;

    public decimal CombatConsecutiveHealDebuffMax => combat.CombatConsecutiveHealDebuffMax;

    public decimal CombatSerialAttackSingleDodgeReduction => combat.CombatSerialAttackSingleDodgeReduction;

    public decimal CombatSerialAttackAoEDodgeReduction => combat.CombatSerialAttackAoEDodgeReduction;
}
