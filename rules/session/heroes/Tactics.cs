namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Reads the AI rules of a creature from the tables, a request, a public profile or a saved battle.</summary>
public static class Tactics
{
    private const int MaxRules = 50;
    private const int MaxGoals = 10;
    private const string NoPriorities = "None";

    /// <summary>The behaviour of a monster class, or the default tactic of a hero class.</summary>
    public static IEnumerable<CellBehavior> OfClass(string classKey, IStuff stuff)
    {
        IReadOnlyList<IBehaviorStuff> rows = stuff.Get<StuffMonsterBehaviour>().WithKey(classKey);
        if (rows.Count == 0) rows = stuff.Get<StuffCharacterBaseBehaviour>().WithKey(classKey);

        return rows.Select(row => new CellBehavior(
            row.CellPriority, row.Skill, row.ConditionHealth, row.ConditionAmount, goalPriorities: GoalsOf(row.AIPriority, stuff),
            row.SkillDelayMin, row.SkillDelayMax, row.IgnoreBuffRestriction));
    }

    /// <summary>Describes the default tactic of each hero class. The player can edit a copy of it.</summary>
    public static IEnumerable<Msg.HeroTacticMessage> DescribeDefaults(IStuff stuff)
    {
        return stuff.Get<StuffCharacterBaseBehaviour>()
            .GroupBy(row => row.Class)
            .Select(rows => new Msg.HeroTacticMessage { ClassKey = rows.Key, Cells = { rows.Select(Describe) } });

        Msg.CellBehaviourResponse Describe(StuffCharacterBaseBehaviour row) => new()
        {
            CellPriority = row.CellPriority,
            SkillKey = row.Skill,
            ConditionHealth = row.ConditionHealth,
            ConditionAmount = row.ConditionAmount,
            GoalPriorities =
            {
                stuff.Get<BehaviourPriorityChains>().WithKey(row.AIPriority)
                    .Select(link => new Msg.TargetPriorityResponse(link.Priority, (int)link.Role)),
            },
        };
    }

    /// <summary>Finds the tactic with this class and ID among those that a client has sent.</summary>
    public static Msg.HeroTacticMessage? Find(IEnumerable<Msg.HeroTacticMessage> tactics, string classKey, int id) =>
        tactics.FirstOrDefault(tactic => tactic.Id == id && tactic.ClassKey == classKey);

    /// <summary>
    /// Reads the rules of a tactic from a request, a public profile or a saved battle. Ignores everything after the maximum number of
    /// rules, to protect the server.
    /// </summary>
    public static IEnumerable<CellBehavior> Read(IEnumerable<Msg.CellBehaviourResponse> cells) => cells.Take(MaxRules).Select(Read);

    /// <inheritdoc cref="Read(IEnumerable{Msg.CellBehaviourResponse})"/>
    public static IEnumerable<CellBehavior> Read(IEnumerable<Common.V1.CellBehaviour> cells) => cells.Take(MaxRules).Select(Read);

    /// <summary>Converts a rule to the format of profiles and saved records.</summary>
    public static Common.V1.CellBehaviour Store(CellBehavior cell) => new()
    {
        CellPriority = cell.CellPriority,
        SkillKey = cell.Skill,
        ConditionHealth = cell.ConditionHealth,
        ConditionAmount = cell.ConditionAmount,
        SkillDelayMin = cell.SkillDelayMin,
        SkillDelayMax = cell.SkillDelayMax,
        IgnoreBuffRestriction = cell.IgnoreBuffRestriction,
        GoalPriorities =
        {
            cell.GoalPriorities.Select((role, index) =>
                new Common.V1.TargetPriority { PriorityId = index + 1, TargetCreatureRole = (int)role }),
        },
    };

    private static CellBehavior Read(Msg.CellBehaviourResponse cell) => new(
        cell.CellPriority, skill: cell.SkillKey, cell.ConditionHealth, cell.ConditionAmount,
        goalPriorities: cell.GoalPriorities.OrderBy(goal => goal.PriorityId).Take(MaxGoals)
            .Select(goal => (CharacterRoleEnum)goal.TargetCreatureRole),
        cell.SkillDelayMin, cell.SkillDelayMax, cell.IgnoreBuffRestriction);

    private static CellBehavior Read(Common.V1.CellBehaviour cell) => new(
        cell.CellPriority, skill: cell.SkillKey, cell.ConditionHealth, cell.ConditionAmount,
        goalPriorities: cell.GoalPriorities.OrderBy(goal => goal.PriorityId).Take(MaxGoals)
            .Select(goal => (CharacterRoleEnum)goal.TargetCreatureRole),
        cell.SkillDelayMin, cell.SkillDelayMax, cell.IgnoreBuffRestriction);

    /// <summary>
    /// Whether the AI can use a rule that a player has defined. An invalid rule would break the battles of his opponents.
    /// </summary>
    public static bool IsPlayable(CellBehavior cell, Creature creature)
    {
        bool delayCanBeDrawn = cell.SkillDelayMax == 0 || (cell.SkillDelayMin <= cell.SkillDelayMax && cell.SkillDelayMax < int.MaxValue);
        return delayCanBeDrawn && creature.Skills.Any(skill => skill.Key == cell.Skill);
    }

    private static IEnumerable<CharacterRoleEnum> GoalsOf(string chainKey, IStuff stuff) => chainKey == NoPriorities
        ? []
        : stuff.Get<BehaviourPriorityChains>().WithKey(chainKey).OrderBy(link => link.Priority).Select(link => link.Role);
}
