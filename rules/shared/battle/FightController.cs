using Brassfold.Cinderlot.Model.Shared.Stats;
using static System.FormattableString;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Calculates the effects of a skill: chooses its targets, rolls for hits and critical hits, and queues the results.</summary>
/// <remarks>Do not change the order of the random draws. The server repeats them and rejects a turn with a different result.</remarks>
public static class FightController<T>
    where T : class, IFighter
{
    /// <summary>
    /// Calculates the effects of a skill on each target and writes them to <paramref name="appliedSkills"/> without applying them.
    /// </summary>
    public static void ApplySkill(
        Dictionary<T, Queue<ISkillEffectInstance>> appliedSkills,
        T sender,
        T? selectedTarget,
        IReadOnlyList<T> allies,
        IReadOnlyList<T> enemies,
        Skill skill,
        ISerializableRandom serializableRandom,
        bool immortalHeroes,
        IEnrageContainer enrage,
        bool forceHit,
        IBattleDebugLog log)
    {
        appliedSkills.Clear();
        if (!CheckSkillTargetsCombination(skill)) throw InvalidCombination(skill);

        sender.SlowResistance = 0;
        IReadOnlyList<T> targets = GetSkillTargets(sender, selectedTarget, allies, enemies, skill.MainEffect);

        for (int strike = 0; strike < StrikesOf(skill.MainEffect); strike++)
        {
            // Rolls first for the hits on all targets, then for critical hits. The server repeats the random draws in the same order.
            HittedAndMissedCharacters<T> first = GetFirstHittedCharacters(sender, targets, skill.MainEffect, serializableRandom, forceHit);
            Land(skill.MainEffect, first, "FirstEffect");

            // If the skill has no second effect, it ends after the first strike, even if it is a serial strike. In the skill tables, each
            // serial strike therefore has a second effect.
            if (!skill.IsSecondEffect) return;

            for (int secondStrike = 0; secondStrike < StrikesOf(skill.SecondEffect); secondStrike++)
                StrikeWithSecondEffect(skill.SecondEffect, first.Hitted);
        }

        void StrikeWithSecondEffect(SkillEffect effect, List<T> hitByMainEffect)
        {
            IReadOnlyList<T> secondTargets = GetSkillTargets(sender, selectedTarget, allies, enemies, effect);
            HittedAndMissedCharacters<T> second =
                GetSecondHittedCharacters(sender, hitByMainEffect, secondTargets, skill, serializableRandom, forceHit, log);
            Land(effect, second, "SecondEffect");

            // Adds an empty effect for all targets that the second effect did not reach. This keeps the queues of these targets equally
            // long if the first effect had the same targets, so that the client shows the next strike on all of them at once.
            foreach (T target in secondTargets)
            {
                bool hasOutcome = target.IsAlive && (second.Hitted.Contains(target) || second.Missed.Contains(target));
                if (!hasOutcome) Enqueue(target, SkillEffectInstanceFactory.GenerateDefaultSkillInstance());
            }
        }

        void Land(SkillEffect effect, HittedAndMissedCharacters<T> rolls, string title)
        {
            decimal critChance = CreatureStatsCalculator.GetCriticalHitChance(sender.CreatureStatsSum, effect.CritChance);
            foreach (T target in rolls.Hitted)
            {
                if (!target.IsAlive) continue;

                int coefficient = IsCriticalHit(critChance, serializableRandom) ? 2 : 1;
                ISkillEffectInstance instance =
                    SkillEffectInstanceFactory.GenerateSkillEffectInstance(sender, target, effect, coefficient, immortalHeroes, enrage);
                if (log.IsEnabled) log.Debug(Describe(title, instance));
                Enqueue(target, instance);
            }

            foreach (T target in rolls.Missed)
            {
                if (target.IsAlive) Enqueue(target, SkillEffectInstanceFactory.GenerateMissedSkillInstance());
            }
        }

        void Enqueue(T target, ISkillEffectInstance instance)
        {
            if (!appliedSkills.TryGetValue(target, out Queue<ISkillEffectInstance>? queue)) appliedSkills[target] = queue = [];
            queue.Enqueue(instance);
        }
    }

    public static void SkipTurn(T creature)
    {
        creature.SpendPoints(creature.CreatureModel.CreatureConstants.SkipApCost);
        creature.ProcessLastingSkillEffects(EffectReleaseTime.StepEnd);
    }

    public static IReadOnlyList<T> GetSkillTargets(
        T sender, T? selectedTarget, IReadOnlyList<T> allies, IReadOnlyList<T> enemies, SkillEffect skillEffect) => skillEffect switch
        {
            { SkillTarget: SkillTargetEnum.Self } => [sender],
            { TargetAmount: TargetAmountEnum.One } => [selectedTarget ?? throw new ArgumentException($"{skillEffect.Key} needs a target")],
            { SkillTarget: SkillTargetEnum.Ally } => allies,
            _ => enemies,
        };

    public static bool CheckSkillTargetsCombination(Skill skill) =>
        !skill.IsSecondEffect || PossibleSkillCombinations.IsContainsCombination(AimOf(skill.MainEffect), AimOf(skill.SecondEffect));

    public static HittedAndMissedCharacters<T> GetFirstHittedCharacters(
        T sender, IReadOnlyList<T> targets, SkillEffect skillEffect, ISerializableRandom serializableRandom, bool forceHit)
    {
        var rolls = new HittedAndMissedCharacters<T>();
        for (int i = 0; i < targets.Count; i++)
            rolls.Add(targets[i], RollHit(sender, targets[i], skillEffect, serializableRandom, forceHit, out _));
        return rolls;
    }

    public static HittedAndMissedCharacters<T> GetSecondHittedCharacters(
        T sender,
        IReadOnlyList<T> previousHittedTargets,
        IReadOnlyList<T> targets,
        Skill skill,
        ISerializableRandom serializableRandom,
        bool forceHit,
        IBattleDebugLog log)
    {
        SkillEffect effect = skill.SecondEffect ?? throw new ArgumentException($"{skill.Key} has no second effect");
        IReadOnlyList<T> tried = skill.SecondEffectTrigger.OrThrow(UnknownTrigger) switch
        {
            SecondEffectTrigger.Hitted => previousHittedTargets,
            SecondEffectTrigger.Always => targets,
            SecondEffectTrigger.MinimumOne => previousHittedTargets.Count > 0 ? targets : [],
        };

        var rolls = new HittedAndMissedCharacters<T>();
        for (int i = 0; i < tried.Count; i++)
        {
            bool isHitted = RollHit(sender, tried[i], effect, serializableRandom, forceHit, out decimal hitChance);
            if (log.IsEnabled) log.Debug(Invariant($"Second effect HitChance {hitChance}, isHitted {isHitted}"));
            rolls.Add(tried[i], isHitted);
        }

        return rolls;
    }

    /// <summary>
    /// Updates the target's evasion after an attempt to hit it. If the target has dodged, it loses a part of its evasion. If it was hit,
    /// its evasion is reset to a share of the full value. This share becomes smaller with each hit, down to a minimum.
    /// </summary>
    /// <remarks>If an effect that cannot be dodged hits, the target keeps its evasion, but the sender's C value is reset.</remarks>
    public static void UpdateHeroDodgeParams(T sender, T target, bool isHitted, SkillEffect skillEffect)
    {
        if (!isHitted)
        {
            decimal hitChance = CreatureStatsCalculator.GetEfficientHitChance(sender.CreatureStatsSum, skillEffect.HitChance);
            target.DodgeReduce += hitChance * DodgeCost(sender.CreatureModel.CreatureConstants, skillEffect);
        }
        else if (skillEffect.HitChanceMath == HitChanceMath.Hit_and_dodge)
        {
            ICreatureConstants constants = target.CreatureModel.CreatureConstants;
            decimal worn = constants.CombatMaxDodgeRecovery - target.HitNumber * constants.CombatDodgeRecoveryPenalty;
            decimal keptShare = Math.Max(constants.CombatDodgeRecoveryMin, worn);
            decimal evasion = target.CreatureStatsSum.EvasionRating.Value;
            target.DodgeReduce = Math.Max(0, evasion - evasion * keptShare);
            target.HitNumber++;
        }
        else
        {
            sender.CurrentCValue = 0;
        }
    }

    /// <summary>Returns whether an effect hits its target. A forced hit always succeeds and uses no random number.</summary>
    public static bool IsHitted(decimal hitChance, ISerializableRandom serializableRandom, bool forceHit) =>
        forceHit || Roll(hitChance, serializableRandom);

    public static bool IsCriticalHit(decimal criticalHitChance, ISerializableRandom serializableRandom) =>
        Roll(criticalHitChance, serializableRandom);

    // Returns whether a random number from 0 to 99 is at most as high as the chance in percent. Therefore, even a chance of 0 succeeds once
    // in 100 attempts on average.
    private static bool Roll(decimal chance, ISerializableRandom random) => random.Next(0, 100) <= chance;

    private static bool RollHit(T sender, T target, SkillEffect effect, ISerializableRandom random, bool forceHit, out decimal hitChance)
    {
        decimal bonus = sender.CreatureStatsSum.BonusHitChance;
        hitChance = CreatureStatsCalculator.GetHitChance(sender, target, effect.HitChance, effect.HitChanceMath, bonus);
        bool isHitted = IsHitted(hitChance, random, forceHit);
        UpdateHeroDodgeParams(sender, target, isHitted, effect);
        return isHitted;
    }

    private static decimal DodgeCost(ICreatureConstants constants, SkillEffect effect)
    {
        bool onWholeSide = effect.TargetAmount == TargetAmountEnum.All;
        if (effect.EffectType == EffectTypeEnum.SerialStrike)
            return onWholeSide ? constants.CombatSerialAttackAoEDodgeReduction : constants.CombatSerialAttackSingleDodgeReduction;
        if (effect.HitChanceMath == HitChanceMath.Hit_and_dodge)
            return onWholeSide ? constants.CombatAoeEffectDodgeReduce : constants.CombatSingleEffectDodgeReduce;
        return 0;
    }

    private static decimal StrikesOf(SkillEffect effect) => effect.EffectType == EffectTypeEnum.SerialStrike ? effect.Length.BaseValue : 1;

    private static SkillEffectComb AimOf(SkillEffect effect) => new(effect.SkillTarget, effect.TargetAmount);

    private static string Describe(string title, ISkillEffectInstance instance) =>
        Invariant($"{title} skillinstance key {instance.EffectKey}. type {instance.EffectType}. value {instance.SkillEffectValue}");

    private static ArgumentException UnknownTrigger(SecondEffectTrigger trigger) => new($"Unknown second effect trigger - {trigger}");

    private static InvalidOperationException InvalidCombination(Skill skill) => new(
        $"Error: Skill {skill.Key} has invalid parameter values for SkillTargetEnum and TargetAmountEnum. "
        + $"First effect {skill.SkillTarget} {skill.TargetAmount}. "
        + $"Second effect {skill.SecondEffect?.SkillTarget} {skill.SecondEffect?.TargetAmount}");
}
