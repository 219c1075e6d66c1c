using Brassfold.Cinderlot.Model.Fsm.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

// This part executes one turn of a battle, from the choice of the creature to the report. The server replays each turn in the same order.
public sealed partial class BattleModel
{
    private readonly ModelItem<IFighterModel?> currentActiveCreature = new(null);
    private readonly ModelItemWithoutCheck<string?> heroesSkillSceneVFX = new(null);
    private readonly ModelItemWithoutCheck<string?> monstersSkillSceneVFX = new(null);
    private readonly Dictionary<ulong, decimal> heroesHealth = [];
    private readonly Dictionary<ulong, decimal> enemiesHealth = [];
    private bool skillApplyEnabled;
    private double lastSkillApplyTime;

    public event Action? OnStartApplyEffect;

    public IReadOnlyModelItem<IFighterModel?> CurrentActiveCreature => currentActiveCreature;
    public IReadOnlyModelItem<string?> HeroesSkillSceneVFX => heroesSkillSceneVFX;
    public IReadOnlyModelItem<string?> MonstersSkillSceneVFX => monstersSkillSceneVFX;

    private IFighterModel Active => currentActiveCreature.Value ?? throw new InvalidOperationException("No creature is taking its turn");

    public void SetCurrentActiveCreature()
    {
        // If the player lets the AI finish the turn, this method is called again. BeginTurn must not be repeated, because it would apply
        // poison and similar effects a second time.
        if (currentActiveCreature.Value is null) BeginTurn();

        if (!Active.IsAlive.Value) Choose(skill: null, target: null);
        else if (!Active.IsAutoControl.Value) windows.Event(CreatureStepState.UserSelectSkill);
        else if (BattleStateEnum == BattleStateEnum.Arena && Active is IFightEnemyCreatureModel) StartAutoControlDelay();
        else ChooseByAI();
    }

    public void StartApplySkill()
    {
        OnStartApplyEffect?.Invoke();
        MarkTargets([]);

        if (selectedSkill.Value is { } skill)
        {
            Battle.FirstTurnStage(skill.Key);
            Active.ApplyAttackAnimation();
            sounds.PlayAttack(Active);
        }
        else
        {
            Battle.SkipTurn();
            TurnEnd();
        }
    }

    public void EnableApplySkills(bool enabled) => skillApplyEnabled = enabled;

    public void TurnEnd()
    {
        Skill? skill = selectedSkill.Value;
        Battle.GetHealthLog(heroesHealth, enemiesHealth);
        client.Session.BattleTurn(
            skipStep: skill is null, Active.CreatureModel.Id, heroesHealth, enemiesHealth, skill?.Key ?? "",
            selectedTargetId: target?.CreatureModel.Id ?? 0, selectedTargetIsAlly: target is not null && skill is { TargetsAlly: true });

        ClearTurn();
        stepQueue.ResetActiveCreature();
        stepQueue.HandleStep();
    }

    public void QueueUpdateIsOver()
    {
        foreach (IFighterModel creature in AllCreatures) creature.IsActionPointsChanged = false;
        windows.Event(UpdateQueueViewState.QueueUpdateIsOver, requireTransition: false);
    }

    public void EndOfCreatureStep() =>
        windows.Event(Battle.IsOver(out _) ? BattleEntryState.FinalizationBattle : EndOfCreatureStepState.ContinueBattle);

    private void BeginTurn()
    {
        ignoresInfoClick = false;
        stepQueue.SelectActiveCreature();
        Battle.UpdateCurrentActiveCreature(out bool wasDamaged);
        if (wasDamaged) sounds.PlayHitTaken();
        currentActiveCreature.Set(Battle.CurrentActiveCreature);
    }

    private void ToEndApplySkill()
    {
        Skill skill = selectedSkill.Value ?? throw new ArgumentNullException(paramName: null, "SetSkillSceneVFXTriggerx skill is null");
        ShowSceneEffect(skill);

        // The target is determined by its ID, as on the server, so that both hit the same creature. If a confused creature targets itself
        // and the other squad contains a creature with the same ID, that creature is hit instead.
        if (target is null) Battle.SecondTurnStageWithoutTarget();
        else Battle.SecondTurnStage(target.CreatureModel.Id, skill.TargetsAlly);

        sounds.PlayEffect(skill.SkillVFX);
        windows.Event(UseSkillState.ToEndOfApplySkillState);
    }

    private void ShowSceneEffect(Skill skill)
    {
        bool actsForHeroes = Active is IFightHeroCreatureModel != Active.IsConfused.Value;
        bool reachesMonsters = skill.SkillTarget == (actsForHeroes ? SkillTargetEnum.Enemy : SkillTargetEnum.Ally);
        (reachesMonsters ? monstersSkillSceneVFX : heroesSkillSceneVFX).Set(skill.SkillVFX);
    }

    private void PlayNextEffects()
    {
        if (!skillApplyEnabled || clock.Now <= lastSkillApplyTime + DelayBetweenSkillVFX) return;

        lastSkillApplyTime = clock.Now;
        Battle.ApplyNext();
        if (Battle.IterationsCount == 0) TurnEnd();
    }

    private void ClearTurn()
    {
        target = null;
        currentActiveCreature.Set(null);
        selectedSkill.Set(null);
    }
}
