namespace Brassfold.Cinderlot.Lib.Model.BattleModel;

/// <summary>One turn as a client tells it, to be played on the server's replica as far as the rules allow.</summary>
public sealed class ReportedTurn
{
    private readonly Replica battle;
    private readonly FightCreatureModel actor;
    private readonly Skill? skill;
    private readonly ulong targetId;
    private readonly bool targetIsAlly;

    /// <summary>Refuses all that can be seen to be wrong before the turn begins, and changes nothing.</summary>
    /// <remarks>Beginning a turn runs poisons and heals: a refused turn that had begun could be repeated until they had won.</remarks>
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

    /// <summary>Plays the turn. If it proves impossible once it has begun, the server ends it by itself and answers false.</summary>
    public bool Play(IRandom aiRandom)
    {
        battle.UpdateCurrentActiveCreature(out _);
        if (!actor.IsAlive) return skill is null;

        bool isEnemy = battle.IsEnemyTurn(actor);
        if (isEnemy ? IsLeftToEnemy() : skill is null || MayAim(skill))
        {
            if (skill is null) battle.SkipTurn();
            else battle.UseSkill(skill, targetId == 0 ? null : battle.GetTarget(actor, targetId, targetIsAlly));
            return true;
        }

        if (isEnemy) battle.PlayByAI(aiRandom);
        else battle.SkipTurn();
        return false;
    }

    // A confusion can wear off as the turn begins, so until then anybody alive is a possible target.
    private bool SidesMayStillChange() =>
        actor.ContainsLastingEffects(EffectTypeEnum.Confusion)
        && battle.HeroesSquad.Concat(battle.EnemiesSquad).Any(creature => creature.IsAlive && IsTarget(creature));

    // The client draws for the enemies, but within their rules. A hero's own rules are his player's, who may do as he likes.
    private bool IsLeftToEnemy() =>
        (skill is null || targetId == 0 || targetIsAlly == skill.TargetsAlly)
        && actor.TryFollow(battle.GetAllies(actor), battle.GetEnemies(actor), skill, targetId);

    private bool MayAim(Skill chosen)
    {
        if (targetId == 0) return true;

        IReadOnlyList<FightCreatureModel> targets =
            targetIsAlly ? battle.GetAllies(actor) : TauntRule.GetAttackable(battle.GetEnemies(actor));
        return targetIsAlly == chosen.TargetsAlly && targets.Any(IsTarget);
    }

    private bool IsTarget(FightCreatureModel creature) => creature.CreatureModel.Id == targetId;
}
