using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Common.Model.SimpleFsm;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;
using SharedStatsSum = Brassfold.Cinderlot.Model.Shared.Stats.ICreatureStatsSum<Brassfold.Cinderlot.Model.Shared.Stats.IReadOnlyStat>;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>
/// A creature in a battle, with observable values for the views. The base class contains the rules, which the server uses, too.
/// </summary>
public abstract class FightCreatureModel<T> : FightCreature<T>, IFightCreatureModel<T>, IFightCreatureModelInternal
    where T : class, ICreature
{
    private readonly ModelItemList<ISkillEffectInstance> lastingSkillsEffects = [];
    private readonly ModelItem<bool> isAlive;
    private readonly ModelItem<bool> isAutoControl = new(false);
    private readonly ModelItem<bool> isConfused = new(false);
    private readonly ModelItem<decimal> slowResistance = new(0);
    private readonly ModelItem<decimal> consecutiveHealDebuff = new(0);
    private readonly ModelItemWithoutCheck<bool> markAsTarget = new(false);
    private readonly ModelItemWithoutCheck<string?> animationTrigger = new(null);
    private readonly ModelItemWithoutCheck<IEffectTriggerInfo?> particlesTrigger = new(null);
    private readonly ModelItemWithoutCheck<decimal> extraDeltaActionPoints = new(0);
    private readonly SimpleStateMachine stateMachine = new();
    private readonly FightCreatureHealth health;
    private readonly CreatureStatsProvider baseStats;
    private readonly CreatureStatsSum statsSum;
    private AICellsContainer aiContainer = new([]);
    private bool wasAutoControlEnabled;

    protected FightCreatureModel(T creature, FightCreatureStart start) : base(creature, start.Health, start.ActivePoints)
    {
        // The battle has its own sum of stats, so that the hero's window does not show the buffs of the battle.
        baseStats = new CreatureStatsProvider(creature.CreatureStats);
        statsSum = new CreatureStatsSum(
            baseStats, creature.EquipmentStats, creature.TalismansStats, Buffs,
            creature.CreatureConstants, new StatFactory(), creature.CreatureStatsSum.BonusHitChance);
        health = new FightCreatureHealth(start.Health, creature.CreatureStatsSum.Health.Value.Value);
        isAlive = new(IsAlive);
        APBoostToggle = start.ApBoosted;

        stateMachine.Add(new IdleState(this));
        stateMachine.Add(new PotentialTargetState(this));
        stateMachine.Start<IdleState>();

        foreach (ISkillEffectInstance effect in start.LastingEffects) AddLastingSkillEffect(effect);
    }

    public event Action? CriticalDamage;
    public event Action? Twitch;
    public event Action? MissedDamage;
    public event Action? Targeted;
    public event Action<IFighterModel>? SetCreatureAsTargetInvoke;
    public event Action<IFighterModel>? ShowCreatureInfoInvoke;
    public event Action? EndOfApplyAttackInvoke;

    public string Name => CreatureModel.Name;
    public string AppearanceKey => CreatureModel.AppearanceKey;
    public override SharedStatsSum CreatureStatsSum => statsSum;
    public override decimal MaxHealth => health.MaxHealthValue;

    public override decimal SlowResistance
    {
        get => slowResistance.Value;
        set => slowResistance.Set(value);
    }

    public override decimal ConsecutiveHealDebuff
    {
        get => consecutiveHealDebuff.Value;
        set => consecutiveHealDebuff.Set(value);
    }

    public IReadOnlyModelItem<bool> MarkAsTarget => markAsTarget;
    public IReadOnlyModelItem<bool> IsAutoControl => isAutoControl;
    public IReadOnlyModelItem<bool> IsConfused => isConfused;
    public IReadOnlyModelItem<string?> AnimationTrigger => animationTrigger;
    public IReadOnlyModelItem<IEffectTriggerInfo?> ParticlesTrigger => particlesTrigger;
    public IReadOnlyModelItem<decimal> ExtraDeltaActionPoints => extraDeltaActionPoints;
    public bool IsActionPointsChanged { get; set; }

    IReadOnlyModelItem<bool> IFightCreatureModel<T>.IsAlive => isAlive;
    IFightCreatureHealth IFightCreatureModel<T>.Health => health;
    ICreatureStatsSum IFightCreatureModel<T>.CreatureStatsSum => statsSum;
    IReadOnlyModelItem<decimal> IFightCreatureModel<T>.SlowResistance => slowResistance;
    IReadOnlyModelItem<decimal> IFightCreatureModel<T>.ConsecutiveHealDebuff => consecutiveHealDebuff;
    IReadOnlyModelItemList<ISkillEffectInstance> IFightCreatureModel<T>.LastingSkillsEffects => lastingSkillsEffects;

    bool IFightCreatureModelInternal.MarkAsTargetValue { set => markAsTarget.Set(value); }

    public void InitAI(IEnumerable<CellBehavior> behaviors) => aiContainer = AICellsContainer.Create(behaviors, GetSkill);

    public IAIDecision GetAIDecision(IReadOnlyList<IFighterModel> allies, IReadOnlyList<IFighterModel> enemies, IRandom random) =>
        aiContainer.ProcessAllCells(this, allies, enemies, random);

    public void ClickOnCharacter() => stateMachine.Event(FightCreatureState.ClickOncharacter);

    public void MarkPotentialTarget(bool flag) =>
        stateMachine.Event(flag ? FightCreatureState.MakeAsPotentialTarget : FightCreatureState.ToIdle);

    public void ApplyAttackAnimation() => animationTrigger.Set("attack");

    public void EndOfApplyAttack() => EndOfApplyAttackInvoke?.Invoke();

    public override void AddPoints(decimal count)
    {
        base.AddPoints(count);
        IsActionPointsChanged = true;
    }

    public override void SpendPoints(decimal count)
    {
        base.SpendPoints(count);
        IsActionPointsChanged = true;
    }

    public override void HandleExtraChangePoints(decimal extraCount)
    {
        if (extraCount == 0) return;

        base.HandleExtraChangePoints(extraCount);
        IsActionPointsChanged = true;
        extraDeltaActionPoints.Set(extraCount);
    }

    public override void InvokeMissed() => MissedDamage?.Invoke();

    public override void ChangeHealth(
        decimal deltaHealth, EffectTypeEnum effectType, StatType damageType, bool heroImmortal, decimal actionPointsSubtracted)
    {
        if (deltaHealth < 0) Twitch?.Invoke();

        base.ChangeHealth(deltaHealth, effectType, damageType, heroImmortal, actionPointsSubtracted);
        health.Update(Health, effectType, damageType, actionPointsSubtracted);
        isAlive.Set(IsAlive);
        UpdateConfusion();
    }

    public override ISkillEffectInstance ApplySkillEffect(ISkillEffectInstance skillEffectInstance)
    {
        bool warded = CanApplyWard(skillEffectInstance);
        if (!warded && skillEffectInstance.IsCrit) CriticalDamage?.Invoke();

        ISkillEffectInstance applied = base.ApplySkillEffect(skillEffectInstance);

        string key = applied.EffectVFXTriggerKey ?? "";
        particlesTrigger.Set(new EffectTriggerInfo(warded && key != "" ? key + "_triggered" : key, applied));
        return applied;
    }

    public sealed override void AddLastingSkillEffect(ISkillEffectInstance instance)
    {
        base.AddLastingSkillEffect(instance);
        lastingSkillsEffects.Add(instance);
        UpdateConfusion();
    }

    public override void ProcessLastingSkillEffects(EffectReleaseTime releaseTime)
    {
        base.ProcessLastingSkillEffects(releaseTime);
        UpdateConfusion();
    }

    /// <summary>
    /// Unsubscribes from the stats of the creature. A hero exists longer than the battle, so the stats of all his past battles would
    /// otherwise be updated, too.
    /// </summary>
    public void Dispose()
    {
        statsSum.Dispose();
        baseStats.Dispose();
        GC.SuppressFinalize(this);
    }

    void IFightCreatureModelInternal.SetCreatureAsTarget()
    {
        SetCreatureAsTargetInvoke?.Invoke(this);
        Targeted?.Invoke();
    }

    void IFightCreatureModelInternal.ShowCreatureInfo() => ShowCreatureInfoInvoke?.Invoke(this);

    protected override void RemoveLastingSkillEffect(ISkillEffectInstance instance)
    {
        base.RemoveLastingSkillEffect(instance);
        lastingSkillsEffects.Remove(instance);
        UpdateConfusion();
    }

    protected void SetAutoControl(bool enabled)
    {
        wasAutoControlEnabled = enabled;
        UpdateConfusion();
    }

    private void UpdateConfusion()
    {
        isConfused.Set(IsAlive && ContainsLastingEffects(EffectTypeEnum.Confusion));
        isAutoControl.Set(isConfused.Value || wasAutoControlEnabled);
    }
}
