using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Stats;

public interface ICreatureConstantsInternal : ICreatureConstants
{
    void Set(CreatureConstants creatureConstants);
}

/// <summary>The server's balance constants. Each login refills the one instance, which every creature holds.</summary>
public sealed class CreatureConstants : ICreatureConstantsInternal
{
    public decimal CombatDodgeRecoveryArg { get; set; }
    public decimal CombatMaxDodgeRecovery { get; set; }
    public decimal CombatDodgeRecoveryPenalty { get; set; }
    public decimal CombatDodgeRecoveryMin { get; set; }
    public decimal CombatAoeEffectDodgeReduce { get; set; }
    public decimal CombatSingleEffectDodgeReduce { get; set; }
    public decimal AccuracyRatingDexterityMod { get; set; }
    public decimal EvasionRatingSpeedMod { get; set; }
    public decimal HealthEnduranceMod { get; set; }
    public decimal CriticalChanceDexterityMod { get; set; }
    public decimal PhysicalResistanceMod { get; set; }
    public decimal ThermicalResistanceMod { get; set; }
    public decimal ChemicalResistanceMod { get; set; }
    public decimal CombatNegativeResistDmgCoeff { get; set; }
    public decimal CombatNegativeResistDmgLogBase { get; set; }
    public decimal ActionCostSpeedMod { get; set; }
    public decimal CdSpeedInfluenceMin { get; set; }
    public decimal CdSpeedInfluenceMax { get; set; }
    public decimal SlowResistance { get; set; }
    public decimal MaxSlowResistance { get; set; }
    public decimal SkipApCost { get; set; }
    public float CompetitionImportance { get; set; }
    public decimal CombatConsecutiveHealDebuff { get; set; }
    public decimal CombatConsecutiveHealDebuffMax { get; set; }
    public decimal CombatSerialAttackSingleDodgeReduction { get; set; }
    public decimal CombatSerialAttackAoEDodgeReduction { get; set; }

    public void Set(CreatureConstants creatureConstants)
    {
        CombatDodgeRecoveryArg = creatureConstants.CombatDodgeRecoveryArg;
        CombatMaxDodgeRecovery = creatureConstants.CombatMaxDodgeRecovery;
        CombatDodgeRecoveryPenalty = creatureConstants.CombatDodgeRecoveryPenalty;
        CombatDodgeRecoveryMin = creatureConstants.CombatDodgeRecoveryMin;
        CombatAoeEffectDodgeReduce = creatureConstants.CombatAoeEffectDodgeReduce;
        CombatSingleEffectDodgeReduce = creatureConstants.CombatSingleEffectDodgeReduce;
        AccuracyRatingDexterityMod = creatureConstants.AccuracyRatingDexterityMod;
        EvasionRatingSpeedMod = creatureConstants.EvasionRatingSpeedMod;
        HealthEnduranceMod = creatureConstants.HealthEnduranceMod;
        CriticalChanceDexterityMod = creatureConstants.CriticalChanceDexterityMod;
        PhysicalResistanceMod = creatureConstants.PhysicalResistanceMod;
        ThermicalResistanceMod = creatureConstants.ThermicalResistanceMod;
        ChemicalResistanceMod = creatureConstants.ChemicalResistanceMod;
        CombatNegativeResistDmgCoeff = creatureConstants.CombatNegativeResistDmgCoeff;
        CombatNegativeResistDmgLogBase = creatureConstants.CombatNegativeResistDmgLogBase;
        ActionCostSpeedMod = creatureConstants.ActionCostSpeedMod;
        CdSpeedInfluenceMin = creatureConstants.CdSpeedInfluenceMin;
        CdSpeedInfluenceMax = creatureConstants.CdSpeedInfluenceMax;
        SlowResistance = creatureConstants.SlowResistance;
        MaxSlowResistance = creatureConstants.MaxSlowResistance;
        SkipApCost = creatureConstants.SkipApCost;
        CompetitionImportance = creatureConstants.CompetitionImportance;
        CombatConsecutiveHealDebuff = creatureConstants.CombatConsecutiveHealDebuff;
        CombatConsecutiveHealDebuffMax = creatureConstants.CombatConsecutiveHealDebuffMax;
        CombatSerialAttackSingleDodgeReduction = creatureConstants.CombatSerialAttackSingleDodgeReduction;
        CombatSerialAttackAoEDodgeReduction = creatureConstants.CombatSerialAttackAoEDodgeReduction;
    }
}
