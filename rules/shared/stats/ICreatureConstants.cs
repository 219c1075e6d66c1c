namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>The balance numbers of combat.</summary>
public interface ICreatureConstants
{
    /// <summary>The share of its evasion that a creature regains at the start of its turn.</summary>
    decimal CombatDodgeRecoveryArg { get; }

    /// <summary>The share of its evasion that a creature keeps after the first hit it takes.</summary>
    decimal CombatMaxDodgeRecovery { get; }

    /// <summary>By how much that share falls with every further hit.</summary>
    decimal CombatDodgeRecoveryPenalty { get; }

    /// <summary>The share of evasion that no number of hits takes away.</summary>
    decimal CombatDodgeRecoveryMin { get; }

    /// <summary>The share of the attacker's hit chance that dodging an area effect costs in evasion.</summary>
    decimal CombatAoeEffectDodgeReduce { get; }

    /// <summary>The same for an effect on one target.</summary>
    decimal CombatSingleEffectDodgeReduce { get; }

    /// <summary>Accuracy for each point of dexterity.</summary>
    decimal AccuracyRatingDexterityMod { get; }

    /// <summary>Evasion for each point of speed.</summary>
    decimal EvasionRatingSpeedMod { get; }

    /// <summary>Health for each point of endurance.</summary>
    decimal HealthEnduranceMod { get; }

    /// <summary>Critical chance for each point of dexterity.</summary>
    decimal CriticalChanceDexterityMod { get; }

    decimal PhysicalResistanceMod { get; }

    decimal ThermicalResistanceMod { get; }

    decimal ChemicalResistanceMod { get; }

    /// <summary>Scales a negative resistance before its logarithm becomes extra damage.</summary>
    decimal CombatNegativeResistDmgCoeff { get; }

    decimal CombatNegativeResistDmgLogBase { get; }

    /// <summary>How much speed weighs against the other stats in the cost of skills.</summary>
    decimal ActionCostSpeedMod { get; }

    /// <summary>The lowest factor that stats can put on the cost of a skill.</summary>
    decimal CdSpeedInfluenceMin { get; }

    /// <summary>The highest factor that stats can put on the cost of a skill.</summary>
    decimal CdSpeedInfluenceMax { get; }

    /// <summary>The resistance that each slow builds up.</summary>
    decimal SlowResistance { get; }

    decimal MaxSlowResistance { get; }

    /// <summary>The action points that skipping a turn costs.</summary>
    decimal SkipApCost { get; }

    float CompetitionImportance { get; }

    /// <summary>By how much each instant heal weakens the next one before the target's turn.</summary>
    decimal CombatConsecutiveHealDebuff { get; }

    /// <summary>The most that repetition and enrage together take off a heal.</summary>
    decimal CombatConsecutiveHealDebuffMax { get; }

    /// <summary>The share of the attacker's hit chance that dodging one serial strike costs in evasion.</summary>
    decimal CombatSerialAttackSingleDodgeReduction { get; }

    /// <summary>The same for a serial strike on a whole side.</summary>
    decimal CombatSerialAttackAoEDodgeReduction { get; }
}
