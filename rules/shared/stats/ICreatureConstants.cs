namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>The balance constants for battles.</summary>
public interface ICreatureConstants
{
    /// <summary>The share of its evasion that a creature regains at the beginning of its turn.</summary>
    decimal CombatDodgeRecoveryArg { get; }

    /// <summary>The share of its evasion that a creature keeps after the first hit.</summary>
    decimal CombatMaxDodgeRecovery { get; }

    /// <summary>The share of its evasion that a creature keeps after a hit decreases by this value with every further hit.</summary>
    decimal CombatDodgeRecoveryPenalty { get; }

    /// <summary>The minimum share of its evasion that a creature keeps after a hit, regardless of the number of hits.</summary>
    decimal CombatDodgeRecoveryMin { get; }

    /// <summary>
    /// When a creature dodges an effect on all targets, it loses this share of the attacker's hit chance from its evasion.
    /// </summary>
    decimal CombatAoeEffectDodgeReduce { get; }

    /// <summary>
    /// When a creature dodges an effect on one target, it loses this share of the attacker's hit chance from its evasion.
    /// </summary>
    decimal CombatSingleEffectDodgeReduce { get; }

    /// <summary>The accuracy for each point of dexterity.</summary>
    decimal AccuracyRatingDexterityMod { get; }

    /// <summary>The evasion for each point of speed.</summary>
    decimal EvasionRatingSpeedMod { get; }

    /// <summary>The health for each point of endurance.</summary>
    decimal HealthEnduranceMod { get; }

    /// <summary>The critical chance for each point of dexterity.</summary>
    decimal CriticalChanceDexterityMod { get; }

    decimal PhysicalResistanceMod { get; }

    decimal ThermicalResistanceMod { get; }

    decimal ChemicalResistanceMod { get; }

    /// <summary>A negative resistance is multiplied by this value before the additional damage is calculated with a logarithm.</summary>
    decimal CombatNegativeResistDmgCoeff { get; }

    decimal CombatNegativeResistDmgLogBase { get; }

    /// <summary>The influence of speed, compared with the other stats, on the cost of skills.</summary>
    decimal ActionCostSpeedMod { get; }

    /// <summary>The minimum factor by which the creature's stats change the cost of skills.</summary>
    decimal CdSpeedInfluenceMin { get; }

    /// <summary>The maximum factor by which the creature's stats change the cost of skills.</summary>
    decimal CdSpeedInfluenceMax { get; }

    /// <summary>The resistance that a creature gains with each slowing effect.</summary>
    decimal SlowResistance { get; }

    decimal MaxSlowResistance { get; }

    /// <summary>The action points that a skipped turn costs.</summary>
    decimal SkipApCost { get; }

    float CompetitionImportance { get; }

    /// <summary>The reduction of the next instant heal after each instant heal, until the target's next turn.</summary>
    decimal CombatConsecutiveHealDebuff { get; }

    /// <summary>The maximum reduction of healing by previous heals and the enrage effect together.</summary>
    decimal CombatConsecutiveHealDebuffMax { get; }

    /// <summary>
    /// When a creature dodges one hit of a serial strike, it loses this share of the attacker's hit chance from its evasion.
    /// </summary>
    decimal CombatSerialAttackSingleDodgeReduction { get; }

    /// <summary>
    /// When a creature dodges one hit of a serial strike on all targets, it loses this share of the attacker's hit chance from its evasion.
    /// </summary>
    decimal CombatSerialAttackAoEDodgeReduction { get; }
}
