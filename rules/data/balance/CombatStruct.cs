namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The balance constants of the battle formulas, such as those for evasion, healing and action points.</summary>
public sealed class CombatStruct
{
    public decimal CombatDodgeRecoveryArg { get; init; }
    public decimal CombatMaxDodgeRecovery { get; init; }
    public decimal CombatDodgeRecoveryPenalty { get; init; }
    public decimal CombatDodgeRecoveryMin { get; init; }
    public decimal CombatAoeEffectDodgeReduce { get; init; }
    public decimal CombatSingleEffectDodgeReduce { get; init; }
    public float TimeSlowDegree { get; init; }
    public float SkillCooldownMin { get; init; }
    public decimal SkillCdSpeedMod { get; init; }
    public decimal CdSpeedInfluenceMin { get; init; }
    public decimal CdSpeedInfluenceMax { get; init; }
    public float PrepareTimeMin { get; init; }
    public float PrepareTimeArg { get; init; }
    public decimal EnduranceHpBonus { get; init; }
    public float CompetitionImportance { get; init; }
    public decimal DexCritInfluence { get; init; }
    public decimal ResInfluence { get; init; }
    public decimal CombatNegativeResistDmgCoeff { get; init; }
    public decimal CombatNegativeResistDmgLogBase { get; init; }
    public decimal CombatStartAP { get; init; }
    public decimal SkipApCost { get; init; }
    public float SkillTapTime { get; init; }
    public decimal DexHitInfluence { get; init; }
    public decimal SpeedDodgeInfluence { get; init; }
    public decimal SlowResistance { get; init; }
    public decimal MaxSlowResistance { get; init; }
    public decimal CombatConsecutiveHealDebuff { get; init; }
    public decimal CombatConsecutiveHealDebuffMax { get; init; }
    public decimal CombatSerialAttackAoEDodgeReduction { get; init; }
    public decimal CombatSerialAttackSingleDodgeReduction { get; init; }
}
