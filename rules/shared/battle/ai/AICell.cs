using System.Diagnostics.CodeAnalysis;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>One rule of a creature's AI. It checks the conditions of the rule and finds suitable targets for its skill.</summary>
public sealed class AICell(CellBehavior characterBehaviour, Skill skill)
{
    private bool initialized;
    private int skillDelay;
    private int currentSkillDelay;

    public CellBehavior CharacterBehaviour { get; } = characterBehaviour;

    public int Priority => CharacterBehaviour.CellPriority;

    public string Skill => CharacterBehaviour.Skill;

    public float ConditionHealth => CharacterBehaviour.ConditionHealth;

    public IReadOnlyList<CharacterRoleEnum> GoalPriorities => CharacterBehaviour.GoalPriorities;

    private SkillEffect Main => skill.MainEffect;

    /// <summary>Returns the possible targets, or null if the rule does not apply in this turn.</summary>
    public IReadOnlyList<IFighter>? TryToFindTargets(
        IFighter sender, IReadOnlyList<IFighter> allies, IReadOnlyList<IFighter> enemies, bool checkPriorities, IRandom random)
    {
        // Checks the delay of the rule last, because only turns in which all other conditions are met count for it.
        return FindTargets(sender, allies, enemies, checkPriorities) is { } targets && CheckPostponement(random) ? targets : null;
    }

    /// <summary>Returns the possible targets without checking the delay, or null if the other conditions are not met.</summary>
    public IReadOnlyList<IFighter>? FindTargets(
        IFighter sender, IReadOnlyList<IFighter> allies, IReadOnlyList<IFighter> enemies, bool checkPriorities)
    {
        IReadOnlyList<IFighter> targets = GetStartTargets(sender, allies, enemies, checkPriorities);
        bool hasChance = CheckAmountCondition(targets)
            && CheckHealthCondition(targets)
            && (CheckFlagIgnoreOfPresenceBuffDebuff() || CheckBuffDebuffEffectPresenceOnTarget(targets))
            && CheckSpecialEffectPresenceOnTarget(targets);
        if (!hasChance) return null;

        return SelectTarget(ConditionHealth == 0 ? targets : SelectTargetsFormHealthLevel(targets));
    }

    public IReadOnlyList<IFighter> GetStartTargets(
        IFighter sender, IReadOnlyList<IFighter> allies, IReadOnlyList<IFighter> enemies, bool checkPriorities)
    {
        if (Main.SkillTarget == SkillTargetEnum.Self) return [sender];

        IReadOnlyList<IFighter> side = Main.SkillTarget == SkillTargetEnum.Enemy ? enemies : allies;
        bool ignoresRoles = !checkPriorities || GoalPriorities is [] or [CharacterRoleEnum.None];
        return ignoresRoles ? side : [.. side.Where(target => GoalPriorities.Contains(target.CreatureModel.Role))];
    }

    public bool CheckAmountCondition(IReadOnlyList<IFighter> targets) =>
        Main.TargetAmount != TargetAmountEnum.All || targets.Count(target => target.IsAlive) > CharacterBehaviour.ConditionAmount;

    public bool CheckHealthCondition(IReadOnlyList<IFighter> targets) => ConditionHealth == 0 || targets.Any(MeetsHealthCondition);

    public bool CheckFlagIgnoreOfPresenceBuffDebuff() => CharacterBehaviour.IgnoreBuffRestriction == 1;

    /// <summary>
    /// Returns whether the skill's main effect is still useful, if it is a buff, debuff or ward. A skill for one target is useful if at
    /// least one possible target does not have the effect yet. A skill for a whole side is useful only if none of its targets has it.
    /// </summary>
    public bool CheckBuffDebuffEffectPresenceOnTarget(IReadOnlyList<IFighter> targets)
    {
        int affected = targets.Count(target => HasEffect(target, Main));
        return affected < targets.Count && (affected == 0 || Main.TargetAmount != TargetAmountEnum.All);
    }

    /// <summary>
    /// Returns whether the skill is useful for at least one target. Only skills that taunt, slow, cleanse or confuse are checked. All
    /// others count as useful.
    /// </summary>
    public bool CheckSpecialEffectPresenceOnTarget(IReadOnlyList<IFighter> targets)
    {
        if (!NeedsUsefulTarget(Main) && !NeedsUsefulTarget(skill.SecondEffect)) return true;
        return targets.Any(target => IsUseful(target, Main) && IsUseful(target, skill.SecondEffect));

        static bool IsUseful(IFighter target, SkillEffect? effect) => !NeedsUsefulTarget(effect) || !IsUseless(effect, target);
    }

    /// <summary>
    /// Returns whether the delay of the rule has ended. Returns false for a random number of calls, then true once. After that, a new delay
    /// begins.
    /// </summary>
    public bool CheckPostponement(IRandom random)
    {
        if (!initialized)
        {
            initialized = true;
            UpdateSkillDelay(random);
        }

        if (currentSkillDelay < skillDelay)
        {
            currentSkillDelay++;
            return false;
        }

        UpdateSkillDelay(random);
        return true;
    }

    public void UpdateSkillDelay(IRandom random)
    {
        if (CharacterBehaviour.SkillDelayMax == 0) return;

        currentSkillDelay = 0;
        skillDelay = random.Next(CharacterBehaviour.SkillDelayMin, CharacterBehaviour.SkillDelayMax + 1);
    }

    /// <summary>Returns the targets that meet the health condition of the rule, beginning with the one that meets it best.</summary>
    public IReadOnlyList<IFighter> SelectTargetsFormHealthLevel(IReadOnlyList<IFighter> targets)
    {
        IEnumerable<IFighter> fitting = targets.Where(MeetsHealthCondition);
        return [.. ConditionHealth > 0 ? fitting.OrderByDescending(HealthFraction) : fitting.OrderBy(HealthFraction)];
    }

    /// <summary>
    /// Returns the targets on which the skill's main effect is useful. If this is a buff, debuff or ward, leaves out targets that already
    /// have it or the one from the second effect, unless the rule ignores existing effects.
    /// </summary>
    public IReadOnlyList<IFighter> SelectTarget(IReadOnlyList<IFighter> targets) => EffectTraits.Of(Main.EffectType).UselessOn switch
    {
        UselessOn.WithSameEffect => BuffDebuffTargets(targets),
        UselessOn.None or UselessOn.WithSameType or UselessOn.DrawingAttacks =>
            [.. targets.Where(target => !IsUseless(Main, target))],
        UselessOn.All =>
            throw new ArgumentOutOfRangeException(paramName: null, $"[CellAI.SelectTargets] skill effect tupe: {Main.EffectType}"),
    };

    public IReadOnlyList<IFighter> BuffDebuffTargets(IReadOnlyList<IFighter> targets) =>
        CheckFlagIgnoreOfPresenceBuffDebuff()
            ? targets
            : [.. targets.Where(target => !HasEffect(target, Main) && !HasEffect(target, skill.SecondEffect))];

    private static float HealthFraction(IFighter creature) => (float)(creature.Health / creature.MaxHealth);

    private static bool HasEffect(IFighter target, SkillEffect? effect) =>
        effect is not null
        && EffectTraits.Of(effect.EffectType).UselessOn == UselessOn.WithSameEffect
        && target.ContainsBuffsOrWard(effect.Key);

    private static bool NeedsUsefulTarget([NotNullWhen(true)] SkillEffect? effect) =>
        effect is not null && EffectTraits.Of(effect.EffectType).NeedsUsefulTarget;

    private static bool IsUseless(SkillEffect effect, IFighter target) => EffectTraits.Of(effect.EffectType).UselessOn switch
    {
        UselessOn.All => true,
        UselessOn.None => false,
        UselessOn.WithSameEffect => target.ContainsBuffsOrWard(effect.Key),
        UselessOn.WithSameType => target.ContainsLastingEffects(effect.EffectType),
        UselessOn.DrawingAttacks => TauntRule.DrawsAttacks(target),
    };

    private bool MeetsHealthCondition(IFighter target) =>
        ConditionHealth > 0 ? HealthFraction(target) >= ConditionHealth : HealthFraction(target) <= -ConditionHealth;
}
