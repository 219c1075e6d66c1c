/*
 * Copies the balance numbers of a server message into the constants object that the client's own
 * stat and battle calculations read. The single method is a plain field-by-field mapping with no
 * arithmetic, defaults or range checks, so a wrong number in the message goes straight into the
 * results.
 */
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Reads the constants with which client and server calculate stats and battles.</summary>
    public static class CreatureConstantsFactory
    {
        /// <summary>
        /// Several values change their name on the way: DexHitInfluence becomes
        /// AccuracyRatingDexterityMod, SpeedDodgeInfluence becomes EvasionRatingSpeedMod and
        /// SkillCdSpeedMod becomes ActionCostSpeedMod. ResInfluence fills the physical, thermical
        /// and chemical modifiers alike, so a value of 0.5 there gives 0.5 for all three. When a
        /// constant is added, it needs a line here, otherwise the property keeps its default and
        /// client and server calculate differently.
        /// </summary>
        public static CreatureConstants Create(Msg.CreatureDataForCalculationsResponse data) => new()
        {
            CombatDodgeRecoveryArg = data.CombatDodgeRecoveryArg,
            CombatMaxDodgeRecovery = data.CombatMaxDodgeRecovery,
            CombatDodgeRecoveryPenalty = data.CombatDodgeRecoveryPenalty,
            CombatDodgeRecoveryMin = data.CombatDodgeRecoveryMin,
            CombatAoeEffectDodgeReduce = data.CombatAoeEffectDodgeReduce,
            CombatSingleEffectDodgeReduce = data.CombatSingleEffectDodgeReduce,
            AccuracyRatingDexterityMod = data.DexHitInfluence,
            EvasionRatingSpeedMod = data.SpeedDodgeInfluence,
            HealthEnduranceMod = data.HealthEnduranceMod,
            CriticalChanceDexterityMod = data.DexCritInfluence,
            PhysicalResistanceMod = data.ResInfluence,
            ThermicalResistanceMod = data.ResInfluence,
            ChemicalResistanceMod = data.ResInfluence,
            CombatNegativeResistDmgCoeff = data.CombatNegativeResistDmgCoeff,
            CombatNegativeResistDmgLogBase = data.CombatNegativeResistDmgLogBase,
            ActionCostSpeedMod = data.SkillCdSpeedMod,
            CdSpeedInfluenceMin = data.CdSpeedInfluenceMin,
            CdSpeedInfluenceMax = data.CdSpeedInfluenceMax,
            SlowResistance = data.SlowResistance,
            MaxSlowResistance = data.MaxSlowResistance,
            SkipApCost = data.SkipApCost,
            CompetitionImportance = data.CompetitionImportance,
            CombatConsecutiveHealDebuff = data.CombatConsecutiveHealDebuff,
            CombatConsecutiveHealDebuffMax = data.CombatConsecutiveHealDebuffMax,
            CombatSerialAttackSingleDodgeReduction = data.CombatSerialAttackSingleDodgeReduction,
            CombatSerialAttackAoEDodgeReduction = data.CombatSerialAttackAoEDodgeReduction,
        };
    }
}
