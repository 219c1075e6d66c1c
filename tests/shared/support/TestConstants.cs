namespace Brassfold.Cinderlot.Tests.Shared;

/// <summary>
/// Battle constants for tests, chosen so that the expected results are easy to calculate. Constants with a similar purpose differ, so a
/// test fails if the code mixes them up.
/// </summary>
internal sealed class TestConstants : ICreatureConstants
{
    public static TestConstants Instance { get; } = new();

    public decimal CombatDodgeRecoveryArg => 0.25m;
    public decimal CombatMaxDodgeRecovery => 0.9m;
    public decimal CombatDodgeRecoveryPenalty => 0.3m;
    public decimal CombatDodgeRecoveryMin => 0.4m;
    public decimal CombatAoeEffectDodgeReduce => 0.1m;
    public decimal CombatSingleEffectDodgeReduce => 0.2m;
    public decimal AccuracyRatingDexterityMod => 1;
    public decimal EvasionRatingSpeedMod => 2;
    public decimal HealthEnduranceMod => 10;
    public decimal CriticalChanceDexterityMod => 0.5m;
    public decimal PhysicalResistanceMod => 0.01m;
    public decimal ThermicalResistanceMod => 0.03m;
    public decimal ChemicalResistanceMod => 0.04m;
    public decimal CombatNegativeResistDmgCoeff => 0.1m;
    public decimal CombatNegativeResistDmgLogBase => 4;
    public decimal ActionCostSpeedMod => 4;
    public decimal CdSpeedInfluenceMin => 0.5m;
    public decimal CdSpeedInfluenceMax => 2;
    public decimal SlowResistance => 0.25m;
    public decimal MaxSlowResistance => 0.6m;
    public decimal SkipApCost => 30;
    public float CompetitionImportance => 1;
    public decimal CombatConsecutiveHealDebuff => 0.2m;
    public decimal CombatConsecutiveHealDebuffMax => 0.5m;
    public decimal CombatSerialAttackSingleDodgeReduction => 0.05m;
    public decimal CombatSerialAttackAoEDodgeReduction => 0.02m;
}
