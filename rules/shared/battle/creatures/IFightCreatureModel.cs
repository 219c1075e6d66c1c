using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>One creature in one battle; client and server must give the same number for every member.</summary>
public interface IFightCreatureModel<out T>
    where T : ICreature
{
    T CreatureModel { get; }

    /// <summary>The effective stats, lasting buffs and debuffs included.</summary>
    ICreatureStatsSum<IReadOnlyStat> CreatureStatsSum { get; }

    /// <summary>Action points: whoever has the most acts next.</summary>
    decimal ActivePoints { get; }

    bool IsAlive { get; }

    decimal Health { get; }

    decimal MaxHealth { get; }

    /// <summary>The share of the next slow that is shrugged off; built up by slows, lost on using a skill.</summary>
    decimal SlowResistance { get; set; }

    /// <summary>Whether points were last gained rather than spent; it breaks ties of the turn order.</summary>
    bool APBoostToggle { get; set; }

    /// <summary>Whether a lasting slow is held.</summary>
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    bool Slowed { get; }

    /// <summary>What the creature's last miss adds to its next roll that cannot be dodged.</summary>
    decimal CurrentCValue { get; set; }

    /// <summary>By how much the creature's evasion is lowered at present.</summary>
    decimal DodgeReduce { get; set; }

    /// <summary>The reduction built up by instant heals since the creature's last turn began.</summary>
    decimal ConsecutiveHealDebuff { get; set; }

    /// <summary>How many hits the creature has failed to dodge.</summary>
    int HitNumber { get; set; }

    /// <summary>Gains action points and sets <see cref="APBoostToggle"/>.</summary>
    void AddPoints(decimal count);

    /// <summary>Loses action points and clears <see cref="APBoostToggle"/>.</summary>
    void SpendPoints(decimal count);

    /// <summary>Tells the presentation that an effect missed.</summary>
    void InvokeMissed();

    /// <summary>Moves health between 0 (1 for an immortal hero) and the maximum; the other arguments are only for show.</summary>
    void ChangeHealth(
        decimal deltaHealth, EffectTypeEnum effectType, StatType damageType, bool heroImmortal, decimal actionPointsSubtracted);

    /// <summary>Absorbs the instance with a ward, keeps it as a lasting effect or applies it at once; returns what took effect.</summary>
    ISkillEffectInstance ApplySkillEffect(ISkillEffectInstance skillEffectInstance);

    /// <summary>Runs the lasting effects of that moment and drops those that have run out; with None it only drops.</summary>
    void ProcessLastingSkillEffects(EffectReleaseTime releaseTime);

    bool ContainsLastingEffects(EffectTypeEnum effectType);

    decimal GetSkillUseCost(Skill skill);

    /// <summary>Moves the action points by a signed amount and leaves <see cref="APBoostToggle"/> alone.</summary>
    void HandleExtraChangePoints(decimal extraCount);

    /// <summary>Drops the lasting effects that a cleanse removes.</summary>
    void ApplyCleanseEffect();

    /// <summary>Whether a buff or a debuff of that effect key is held.</summary>
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    bool ContainsBuffs(string key);

    /// <summary>Whether a buff, a debuff or a ward of that effect key is held.</summary>
    bool ContainsBuffsOrWard(string key);

    /// <summary>Whether a held ward would absorb the instance.</summary>
    bool CanApplyWard(ISkillEffectInstance skillEffectInstance);

    /// <summary>The creature's skill of that key; fails when it has none.</summary>
    Skill GetSkill(string key);
}
