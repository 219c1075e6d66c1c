using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A hero or monster in a battle. All members must have the same values on client and server.</summary>
public interface IFightCreatureModel<out T>
    where T : ICreature
{
    T CreatureModel { get; }

    /// <summary>The creature's current stats, which include its lasting buffs and debuffs.</summary>
    ICreatureStatsSum<IReadOnlyStat> CreatureStatsSum { get; }

    /// <summary>The action points of the creature. The creature with the most points acts next.</summary>
    decimal ActivePoints { get; }

    bool IsAlive { get; }

    decimal Health { get; }

    decimal MaxHealth { get; }

    /// <summary>
    /// The share by which the next slowing effect on the creature is reduced. Slowing effects increase it, and using a skill resets it to
    /// 0.
    /// </summary>
    decimal SlowResistance { get; set; }

    /// <summary>
    /// Whether the creature has gained action points since it last spent some. If two creatures have equally many points, the one with this
    /// flag acts first.
    /// </summary>
    bool APBoostToggle { get; set; }

    /// <summary>Whether the creature has a lasting slowing effect. This is always false, because slowing effects do not last.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    bool Slowed { get; }

    /// <summary>
    /// The value that is added to the hit chance of the creature's next effect that cannot be dodged. It is only above 0 after a miss.
    /// </summary>
    decimal CurrentCValue { get; set; }

    /// <summary>The amount by which previous attacks have reduced the creature's evasion.</summary>
    decimal DodgeReduce { get; set; }

    /// <summary>
    /// The share by which the next instant heal on this creature is reduced. Each instant heal on the creature increases the share, and the
    /// creature's next turn resets it to 0.
    /// </summary>
    decimal ConsecutiveHealDebuff { get; set; }

    /// <summary>The number of hits that the creature has failed to dodge.</summary>
    int HitNumber { get; set; }

    /// <summary>Adds action points and sets <see cref="APBoostToggle"/>.</summary>
    void AddPoints(decimal count);

    /// <summary>Subtracts action points and clears <see cref="APBoostToggle"/>.</summary>
    void SpendPoints(decimal count);

    /// <summary>Notifies the views that an effect has missed this creature.</summary>
    void InvokeMissed();

    /// <summary>
    /// Changes the health of the creature. The minimum is 0, or 1 for an immortal hero. The other arguments are only for display.
    /// </summary>
    void ChangeHealth(
        decimal deltaHealth, EffectTypeEnum effectType, StatType damageType, bool heroImmortal, decimal actionPointsSubtracted);

    /// <summary>
    /// Applies an effect immediately, adds it to the lasting effects, or absorbs it with a ward. Returns the effect or the ward.
    /// </summary>
    ISkillEffectInstance ApplySkillEffect(ISkillEffectInstance skillEffectInstance);

    /// <summary>
    /// Applies the lasting effects that act at this moment of the turn, and removes those that have ended. With None, it only removes
    /// effects.
    /// </summary>
    void ProcessLastingSkillEffects(EffectReleaseTime releaseTime);

    bool ContainsLastingEffects(EffectTypeEnum effectType);

    decimal GetSkillUseCost(Skill skill);

    /// <summary>Adds or subtracts action points without changing <see cref="APBoostToggle"/>.</summary>
    void HandleExtraChangePoints(decimal extraCount);

    /// <summary>
    /// Applies a cleanse to the creature: removes all lasting effects whose type is marked as IsCleansed in EffectTraits.
    /// </summary>
    void ApplyCleanseEffect();

    /// <summary>Returns whether the creature has a buff or debuff with this effect key.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    bool ContainsBuffs(string key);

    /// <summary>Returns whether the creature has a buff, debuff or ward with this effect key.</summary>
    bool ContainsBuffsOrWard(string key);

    /// <summary>Returns whether a ward of the creature would absorb this effect.</summary>
    bool CanApplyWard(ISkillEffectInstance skillEffectInstance);

    /// <summary>Returns the creature's skill with this key. Throws if it has none.</summary>
    Skill GetSkill(string key);
}
