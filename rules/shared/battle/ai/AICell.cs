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
        // Checks the delay last, so that it counts only the turns in which all other conditions are met.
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
        bool anyRoleWillDo = !checkPriorities || GoalPriorities is [] or [CharacterRoleEnum.None];
        return anyRoleWillDo ? side : [.. side.Where(target => GoalPriorities.Contains(target.CreatureModel.Role))];
    }

    public bool CheckAmountCondition(IReadOnlyList<IFighter> targets) =>
        Main.TargetAmount != TargetAmountEnum.All || targets.Count(target => target.IsAlive) > CharacterBehaviour.ConditionAmount;

    public bool CheckHealthCondition(IReadOnlyList<IFighter> targets) => ConditionHealth == 0 || targets.Any(MeetsHealthCondition);

    public bool CheckFlagIgnoreOfPresenceBuffDebuff() => CharacterBehaviour.IgnoreBuffRestriction == 1;

    /// <summary>
    /// A buff for one target needs a target without this buff. A buff for all targets is only used if none of them has it.
    /// </summary>
    public bool CheckBuffDebuffEffectPresenceOnTarget(IReadOnlyList<IFighter> targets)
    {
        int carriers = targets.Count(target => Carries(target, Main));
        return carriers < targets.Count && (carriers == 0 || Main.TargetAmount != TargetAmountEnum.All);
    }

    /// <summary>If the skill taunts, slows, cleanses or confuses, it needs a target on which both of its effects are useful.</summary>
    public bool CheckSpecialEffectPresenceOnTarget(IReadOnlyList<IFighter> targets)
    {
        if (!AwaitsTarget(Main) && !AwaitsTarget(skill.SecondEffect)) return true;
        return targets.Any(target => Suits(target, Main) && Suits(target, skill.SecondEffect));

        static bool Suits(IFighter target, SkillEffect? effect) => !AwaitsTarget(effect) || !IsWasted(effect, target);
    }

    /// <summary>Returns false for a random number of turns, then true, and starts again.</summary>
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

    /// <summary>Returns the targets that meet the health condition, beginning with the one that meets it best.</summary>
    public IReadOnlyList<IFighter> SelectTargetsFormHealthLevel(IReadOnlyList<IFighter> targets)
    {
        IEnumerable<IFighter> fitting = targets.Where(MeetsHealthCondition);
        return [.. ConditionHealth > 0 ? fitting.OrderByDescending(HealthFraction) : fitting.OrderBy(HealthFraction)];
    }

    /// <summary>Removes the targets on which the main effect would be useless.</summary>
    public IReadOnlyList<IFighter> SelectTarget(IReadOnlyList<IFighter> targets) => EffectTraits.Of(Main.EffectType).WastedOn switch
    {
        WastedOn.HoldersOfItsKey => BuffDebuffTargets(targets),
        WastedOn.Nobody or WastedOn.HoldersOfItsType or WastedOn.WhoeverDrawsAttacks =>
            [.. targets.Where(target => !IsWasted(Main, target))],
        WastedOn.Everybody =>
            throw new ArgumentOutOfRangeException(paramName: null, $"[CellAI.SelectTargets] skill effect tupe: {Main.EffectType}"),
    };

    public IReadOnlyList<IFighter> BuffDebuffTargets(IReadOnlyList<IFighter> targets) =>
        CheckFlagIgnoreOfPresenceBuffDebuff()
            ? targets
            : [.. targets.Where(target => !Carries(target, Main) && !Carries(target, skill.SecondEffect))];

    private static float HealthFraction(IFighter creature) => (float)(creature.Health / creature.MaxHealth);

    private static bool Carries(IFighter target, SkillEffect? effect) =>
        effect is not null
        && EffectTraits.Of(effect.EffectType).WastedOn == WastedOn.HoldersOfItsKey
        && target.ContainsBuffsOrWard(effect.Key);

    private static bool AwaitsTarget([NotNullWhen(true)] SkillEffect? effect) =>
        effect is not null && EffectTraits.Of(effect.EffectType).AwaitsTarget;

    private static bool IsWasted(SkillEffect effect, IFighter target) => EffectTraits.Of(effect.EffectType).WastedOn switch
    {
        WastedOn.Everybody => true,
        WastedOn.Nobody => false,
        WastedOn.HoldersOfItsKey => target.ContainsBuffsOrWard(effect.Key),
        WastedOn.HoldersOfItsType => target.ContainsLastingEffects(effect.EffectType),
        WastedOn.WhoeverDrawsAttacks => TauntRule.DrawsAttacks(target),
    };

    private bool MeetsHealthCondition(IFighter target) =>
        ConditionHealth > 0 ? HealthFraction(target) >= ConditionHealth : HealthFraction(target) <= -ConditionHealth;
}
