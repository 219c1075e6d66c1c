/*
 * Keeps the health, action points and lasting effects of one creature during a battle. An incoming
 * effect enters through ApplySkillEffect, where a ward absorbs it, the list of lasting effects
 * takes it, or it acts at once by calling back into methods such as ChangeHealth.
 * ProcessLastingSkillEffects later lets stored effects act and then drops the ended ones. Effects
 * that change a stat are held both in the list and in Buffs, so additions and removals must go
 * through AddLastingSkillEffect and RemoveLastingSkillEffect.
 */
using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>
/// Contains the battle rules for a single creature. Client and server inherit from this class, so that both calculate the same results.
/// </summary>
/// <remarks>Subclasses calculate the stats, including <see cref="Buffs"/>, and override methods to display changes.</remarks>
public abstract class FightCreature<T>(T creatureModel, decimal health, decimal activePoints) : IFightCreatureModel<T>
    where T : class, ICreature
{
    private readonly List<ISkillEffectInstance> lastingSkillsEffects = [];

    public T CreatureModel { get; } = creatureModel;

    public abstract ICreatureStatsSum<IReadOnlyStat> CreatureStatsSum { get; }

    public abstract decimal MaxHealth { get; }

    /// <summary>The lasting buffs and debuffs that change the creature's stats.</summary>
    public BuffStatsProvidersHolder Buffs { get; } = new();

    /// <summary>The lasting effects, beginning with the oldest.</summary>
    public IReadOnlyList<ISkillEffectInstance> LastingSkillsEffects => lastingSkillsEffects;

    public decimal Health { get; protected set; } = health;

    public decimal ActivePoints { get; protected set; } = activePoints;

    public bool APBoostToggle { get; set; }

    public virtual decimal SlowResistance { get; set; }

    public virtual decimal ConsecutiveHealDebuff { get; set; }

    public decimal CurrentCValue { get; set; }

    public decimal DodgeReduce { get; set; }

    public int HitNumber { get; set; }

    public bool IsAlive => Health > 0;

    public bool Slowed => ContainsLastingEffects(EffectTypeEnum.SlowedOnce);

    public virtual void AddPoints(decimal count)
    {
        APBoostToggle = true;
        ActivePoints += count;
    }

    public virtual void SpendPoints(decimal count)
    {
        APBoostToggle = false;
        ActivePoints -= count;
    }

    public virtual void HandleExtraChangePoints(decimal extraCount) => ActivePoints += extraCount;

    public virtual void InvokeMissed()
    {
    }

    /// <summary>
    /// With health 30, a change of -50 gives 0, or 1 with heroImmortal. Healing stops at MaxHealth.
    /// </summary>
    public virtual void ChangeHealth(
        decimal deltaHealth, EffectTypeEnum effectType, StatType damageType, bool heroImmortal, decimal actionPointsSubtracted) =>
        Health = Mathf.Clamp(Health + deltaHealth, heroImmortal ? 1 : 0, MaxHealth);

    public virtual ISkillEffectInstance ApplySkillEffect(ISkillEffectInstance skillEffectInstance)
    {
        // The ward check comes first, so an absorbed effect is neither applied nor stored, and the
        // caller receives the ward instead.
        if (CanApplyWard(skillEffectInstance)) return ApplyWard();

        // A lasting effect is only stored here. Its ApplyTo is not called until
        // ProcessLastingSkillEffects runs with its release time.
        if (BattleHelper.TimedEffects.Contains(skillEffectInstance.EffectType))
            AddLastingSkillEffect(skillEffectInstance);
        else
            skillEffectInstance.ApplyTo(this);
        return skillEffectInstance;
    }

    /// <summary>Adds a lasting effect without checking for a ward. This is also used to restore a saved battle.</summary>
    public virtual void AddLastingSkillEffect(ISkillEffectInstance instance)
    {
        lastingSkillsEffects.Add(instance);
        // The cast requires that an effect whose type changes a stat is a
        // MagicSkillEffectInstance. Another class would throw here, after it has already entered
        // the list.
        if (ChangesStats(instance)) Buffs.Add((MagicSkillEffectInstance)instance);
    }

    public virtual void ProcessLastingSkillEffects(EffectReleaseTime releaseTime)
    {
        // ApplyTo must not add or remove lasting effects of this creature, because changing the
        // list during the loop throws. Ended effects are therefore removed only afterwards.
        foreach (ISkillEffectInstance effect in lastingSkillsEffects)
        {
            if (releaseTime == EffectReleaseTime.None || effect.ReleaseTime != releaseTime) continue;

            // A waiting effect spends this call on clearing its flag and is not counted. With a
            // maximum of 2 iterations, it ends on the third matching call instead of the second.
            if (effect is MagicSkillEffectInstance { Wait: true } waiting)
                waiting.Wait = false;
            else
                effect.ApplyTo(this);
        }

        // This also runs for None, which the loop skips, so such a call removes ended effects with
        // the release time None and applies nothing.
        RemoveLastingSkillEffects(effect => effect.Release && effect.ReleaseTime == releaseTime);
    }

    public void ApplyCleanseEffect() => RemoveLastingSkillEffects(effect => BattleHelper.CleanseRemovalEffects.Contains(effect.EffectType));

    public bool ContainsLastingEffects(EffectTypeEnum effectType) => FindLasting(effectType) is not null;

    public bool ContainsBuffs(string key) => lastingSkillsEffects.Exists(effect => effect.EffectKey == key && ChangesStats(effect));

    /// <summary>
    /// Relies on EffectTraits giving WithSameEffect to buffs, debuffs and wards only. Giving it to
    /// another type would widen this check.
    /// </summary>
    public bool ContainsBuffsOrWard(string key) => lastingSkillsEffects.Exists(
        effect => effect.EffectKey == key && EffectTraits.Of(effect.EffectType).UselessOn == UselessOn.WithSameEffect);

    public bool CanApplyWard(ISkillEffectInstance skillEffectInstance) =>
        BattleHelper.WardedEffects.Contains(skillEffectInstance.EffectType) && ContainsLastingEffects(EffectTypeEnum.Ward);

    public Skill GetSkill(string key) =>
        CreatureModel.Skills.FirstOrDefault(skill => skill.Key == key)
        ?? throw new InvalidOperationException(
            $"[FightCreatureModel.GetSkill] creatureModel {CreatureModel.Key} not contain skill with key! target key : {key}");

    public decimal GetSkillUseCost(Skill skill) =>
        CreatureStatsCalculator.GetSkillUseCost(CreatureStatsSum, CreatureModel.CreatureConstants, skill.ActionCost);

    /// <summary>Uses up one charge of the oldest ward that the creature has, and returns this ward.</summary>
    protected virtual ISkillEffectInstance ApplyWard()
    {
        ISkillEffectInstance ward = FindLasting(EffectTypeEnum.Ward)
            ?? throw new ArgumentNullException(paramName: null, "There is no active ward effect to trigger");
        ward.ApplyTo(this);
        // A ward with 2 charges has an iteration count of 1 after the first use and stays. The
        // second use raises it to 2, and the ward is removed here, provided that its release time
        // is None.
        ProcessLastingSkillEffects(EffectReleaseTime.None);
        return ward;
    }

    /// <summary>
    /// Overrides must call this base method. Otherwise the effect stays in the list, and the loop
    /// in RemoveLastingSkillEffects finds it again without end.
    /// </summary>
    protected virtual void RemoveLastingSkillEffect(ISkillEffectInstance instance)
    {
        lastingSkillsEffects.Remove(instance);
        // Buffs.Remove throws if the buff is missing, so both collections must hold the same stat
        // effects.
        if (ChangesStats(instance)) Buffs.Remove((MagicSkillEffectInstance)instance);
    }

    private static bool ChangesStats(ISkillEffectInstance effect) => EffectTraits.Of(effect.EffectType).ChangesStat;

    private void RemoveLastingSkillEffects(Predicate<ISkillEffectInstance> match)
    {
        // Searches again from the start after each removal, because the list has changed.
        while (lastingSkillsEffects.Find(match) is { } effect)
            RemoveLastingSkillEffect(effect);
    }

    private ISkillEffectInstance? FindLasting(EffectTypeEnum effectType)
    {
        foreach (ISkillEffectInstance effect in lastingSkillsEffects)
        {
            if (effect.EffectType == effectType) return effect;
        }

        return null;
    }
}
