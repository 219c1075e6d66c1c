namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>The balance constants for battles, which client and server must share.</summary>
public interface ICreatureConstants
{
    /// <summary>The share of its evasion that a creature regains at the beginning of its turn.</summary>
    decimal CombatDodgeRecoveryArg { get; }

    /// <summary>The share of its full evasion that a creature has after the first hit.</summary>
    decimal CombatMaxDodgeRecovery { get; }

    /// <summary>The amount by which the share in <see cref="CombatMaxDodgeRecovery"/> decreases with every further hit.</summary>
    decimal CombatDodgeRecoveryPenalty { get; }

    /// <summary>The minimum share of its full evasion that a creature has after a hit.</summary>
    decimal CombatDodgeRecoveryMin { get; }

    /// <summary>
    /// The share of the attacker's hit chance by which a creature's evasion decreases after it has dodged an effect on a whole side.
    /// </summary>
    decimal CombatAoeEffectDodgeReduce { get; }

    /// <summary>
    /// The share of the attacker's hit chance by which a creature's evasion decreases after it has dodged an effect on a single target.
    /// </summary>
    decimal CombatSingleEffectDodgeReduce { get; }

    /// <summary>The accuracy that a creature gets for each point of dexterity.</summary>
    decimal AccuracyRatingDexterityMod { get; }

    /// <summary>The evasion that a creature gets for each point of speed.</summary>
    decimal EvasionRatingSpeedMod { get; }

    /// <summary>The health that a creature gets for each point of endurance.</summary>
    decimal HealthEnduranceMod { get; }

    /// <summary>The critical chance that a creature gets for each point of dexterity, in percent.</summary>
    decimal CriticalChanceDexterityMod { get; }

    decimal PhysicalResistanceMod { get; }

    decimal ThermicalResistanceMod { get; }

    decimal ChemicalResistanceMod { get; }

    /// <summary>
    /// The factor by which a negative resistance is multiplied before the additional damage is calculated from its logarithm.
    /// </summary>
    decimal CombatNegativeResistDmgCoeff { get; }

    decimal CombatNegativeResistDmgLogBase { get; }

    /// <summary>The weight of speed, compared with the other stats, when the action points for a skill are calculated.</summary>
    decimal ActionCostSpeedMod { get; }

    /// <summary>The minimum factor by which a creature's stats can change the action points that a skill costs.</summary>
    decimal CdSpeedInfluenceMin { get; }

    /// <summary>The maximum factor by which a creature's stats can change the action points that a skill costs.</summary>
    decimal CdSpeedInfluenceMax { get; }

    /// <summary>The share by which each slowing effect reduces the next one on the same creature.</summary>
    decimal SlowResistance { get; }

    decimal MaxSlowResistance { get; }

    /// <summary>The action points that a skipped turn costs.</summary>
    decimal SkipApCost { get; }

    float CompetitionImportance { get; }

    /// <summary>The share by which each instant heal reduces the next one, until the healed creature's next turn.</summary>
    decimal CombatConsecutiveHealDebuff { get; }

    /// <summary>The maximum share by which previous heals and the enrage effect together can reduce a heal.</summary>
    decimal CombatConsecutiveHealDebuffMax { get; }

    /// <summary>
    /// The share of the attacker's hit chance by which a creature's evasion decreases after it has dodged one hit of a serial strike on a
    /// single target.
    /// </summary>
    decimal CombatSerialAttackSingleDodgeReduction { get; }

    /// <summary>
    /// The share of the attacker's hit chance by which a creature's evasion decreases after it has dodged one hit of a serial strike on a
    /// whole side.
    /// </summary>
    decimal CombatSerialAttackAoEDodgeReduction { get; }
}
