using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Cinderlot.Tests.Support;

/// <summary>The battle constants that the server has sent.</summary>
internal sealed class BotConstants(CreatureDataForCalculationsResponse combat) : ICreatureConstants
{
    public decimal CombatDodgeRecoveryArg { get; } = combat.CombatDodgeRecoveryArg;

    public decimal CombatMaxDodgeRecovery { get; } = combat.CombatMaxDodgeRecovery;

    public decimal CombatDodgeRecoveryPenalty { get; } = combat.CombatDodgeRecoveryPenalty;

    public decimal CombatDodgeRecoveryMin { get; } = combat.CombatDodgeRecoveryMin;

    public decimal CombatAoeEffectDodgeReduce { get; } = combat.CombatAoeEffectDodgeReduce;

    public decimal CombatSingleEffectDodgeReduce { get; } = combat.CombatSingleEffectDodgeReduce;

    public decimal AccuracyRatingDexterityMod { get; } = combat.DexHitInfluence;

    public decimal EvasionRatingSpeedMod { get; } = combat.SpeedDodgeInfluence;

    public decimal HealthEnduranceMod { get; } = combat.HealthEnduranceMod;

    public decimal CriticalChanceDexterityMod { get; } = combat.DexCritInfluence;

    public decimal PhysicalResistanceMod { get; } = combat.ResInfluence;

    public decimal ThermicalResistanceMod { get; } = combat.ResInfluence;

    public decimal ChemicalResistanceMod { get; } = combat.ResInfluence;

    public decimal CombatNegativeResistDmgCoeff { get; } = combat.CombatNegativeResistDmgCoeff;

    public decimal CombatNegativeResistDmgLogBase { get; } = combat.CombatNegativeResistDmgLogBase;

    public decimal ActionCostSpeedMod { get; } = combat.SkillCdSpeedMod;

    public decimal CdSpeedInfluenceMin { get; } = combat.CdSpeedInfluenceMin;

    public decimal CdSpeedInfluenceMax { get; } = combat.CdSpeedInfluenceMax;

    public decimal SlowResistance { get; } = combat.SlowResistance;

    public decimal MaxSlowResistance { get; } = combat.MaxSlowResistance;

    public decimal SkipApCost { get; } = combat.SkipApCost;

    public float CompetitionImportance { get; } = combat.CompetitionImportance;

    public decimal CombatConsecutiveHealDebuff { get; } = combat.CombatConsecutiveHealDebuff;

    public decimal CombatConsecutiveHealDebuffMax { get; } = combat.CombatConsecutiveHealDebuffMax;

    public decimal CombatSerialAttackSingleDodgeReduction { get; } = combat.CombatSerialAttackSingleDodgeReduction;

    public decimal CombatSerialAttackAoEDodgeReduction { get; } = combat.CombatSerialAttackAoEDodgeReduction;
}
