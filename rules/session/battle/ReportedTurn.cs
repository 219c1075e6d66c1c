namespace Brassfold.Cinderlot.Lib.Model.BattleModel;

/// <summary>A turn that the client reports. The server plays it on its replica if the rules allow it.</summary>
public sealed class ReportedTurn
{
    private readonly Replica battle;
    private readonly FightCreatureModel actor;
    private readonly Skill? skill;
    private readonly ulong targetId;
    private readonly bool targetIsAlly;

    /// <summary>
    /// Finds the skill and the target of a reported turn before it starts. If one of them is missing, throws an exception and leaves the
    /// battle unchanged.
    /// </summary>
    /// <remarks>
    /// The start of a turn triggers effects such as poison and healing. If the turn were rejected after its start, a client could repeat
    /// it, for example until a poisoned enemy dies before it can act.
    /// </remarks>
    public ReportedTurn(Replica battle, Msg.BattleTurnRequest report)
    {
        this.battle = battle;
        actor = battle.GetNextCreature();
        if (report.SkipStep) return;

        skill = actor.GetSkill(report.SkillKey);
        targetId = report.SelectedTargetId;
        targetIsAlly = report.SelectedTargetIsAlly;
        if (targetId == 0 && skill.NeedsTarget) throw new ArgumentException($"{skill.Key} needs a target");
        if (targetId != 0 && !SidesMayStillChange()) battle.GetTarget(actor, targetId, targetIsAlly);
    }

    /// <summary>
    /// Plays the turn. Returns false if the reported action is not possible after the turn has started. In this case, the AI chooses an
    /// enemy's action, and a hero skips the turn. A creature that has died at the start of the turn does not act.
    /// </summary>
    public bool Play(IRandom aiRandom)
    {
        battle.UpdateCurrentActiveCreature(out _);
        if (!actor.IsAlive) return skill is null;

        bool isEnemy = battle.IsEnemyTurn(actor);
        if (isEnemy ? IsAllowedForEnemy() : skill is null || IsTargetAllowed(skill))
        {
            if (skill is null) battle.SkipTurn();
            else battle.UseSkill(skill, targetId == 0 ? null : battle.GetTarget(actor, targetId, targetIsAlly));
            return true;
        }

        if (isEnemy) battle.PlayByAI(aiRandom);
        else battle.SkipTurn();
        return false;
    }

    // Whether the creature is confused and the reported target is alive. If the table sets the ReleaseTime of a confusion to StepStart, it
    // can end when the turn starts, and this changes the allowed targets. Before the start, every living target is therefore accepted.
    private bool SidesMayStillChange() =>
        actor.ContainsLastingEffects(EffectTypeEnum.Confusion)
        && battle.HeroesSquad.Concat(battle.EnemiesSquad).Any(creature => creature.IsAlive && IsTarget(creature));

    // Whether the AI of the enemy could have chosen the action that the client reports.
    private bool IsAllowedForEnemy() =>
        (skill is null || targetId == 0 || targetIsAlly == skill.TargetsAlly)
        && actor.TryFollow(battle.GetAllies(actor), battle.GetEnemies(actor), skill, targetId);

    private bool IsTargetAllowed(Skill chosen)
    {
        if (targetId == 0) return true;

        IReadOnlyList<FightCreatureModel> targets =
            targetIsAlly ? battle.GetAllies(actor) : TauntRule.GetAttackable(battle.GetEnemies(actor));
        return targetIsAlly == chosen.TargetsAlly && targets.Any(IsTarget);
    }

    private bool IsTarget(FightCreatureModel creature) => creature.CreatureModel.Id == targetId;
}
