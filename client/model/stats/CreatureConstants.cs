using System.Reflection;

namespace Brassfold.Cinderlot.Model.Stats;

public interface ICreatureConstantsInternal : ICreatureConstants
{
    void Set(CreatureConstants creatureConstants);
}

/// <summary>The server's balance constants. All creatures refer to this object, so each login only replaces its values.</summary>
public sealed class CreatureConstants : ICreatureConstantsInternal
{
    public required decimal CombatDodgeRecoveryArg { get; set; }
    public required decimal CombatMaxDodgeRecovery { get; set; }
    public required decimal CombatDodgeRecoveryPenalty { get; set; }
    public required decimal CombatDodgeRecoveryMin { get; set; }
    public required decimal CombatAoeEffectDodgeReduce { get; set; }
    public required decimal CombatSingleEffectDodgeReduce { get; set; }
    public required decimal AccuracyRatingDexterityMod { get; set; }
    public required decimal EvasionRatingSpeedMod { get; set; }
    public required decimal HealthEnduranceMod { get; set; }
    public required decimal CriticalChanceDexterityMod { get; set; }
    public required decimal PhysicalResistanceMod { get; set; }
    public required decimal ThermicalResistanceMod { get; set; }
    public required decimal ChemicalResistanceMod { get; set; }
    public required decimal CombatNegativeResistDmgCoeff { get; set; }
    public required decimal CombatNegativeResistDmgLogBase { get; set; }
    public required decimal ActionCostSpeedMod { get; set; }
    public required decimal CdSpeedInfluenceMin { get; set; }
    public required decimal CdSpeedInfluenceMax { get; set; }
    public required decimal SlowResistance { get; set; }
    public required decimal MaxSlowResistance { get; set; }
    public required decimal SkipApCost { get; set; }
    public required float CompetitionImportance { get; set; }
    public required decimal CombatConsecutiveHealDebuff { get; set; }
    public required decimal CombatConsecutiveHealDebuffMax { get; set; }
    public required decimal CombatSerialAttackSingleDodgeReduction { get; set; }
    public required decimal CombatSerialAttackAoEDodgeReduction { get; set; }

    /// <summary>Copies all constants. Reflection ensures that no constant is forgotten.</summary>
    public void Set(CreatureConstants creatureConstants)
    {
        foreach (PropertyInfo constant in typeof(CreatureConstants).GetProperties())
            constant.SetValue(this, constant.GetValue(creatureConstants));
    }
}
