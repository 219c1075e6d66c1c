namespace Brassfold.Cinderlot.Lib.Model.BattleModel;

/// <summary>A hero or an enemy in one battle on the server: the shared rules and nothing to show.</summary>
public sealed class FightCreatureModel : FightCreature<Creature>, IDisposable
{
    private readonly CreatureStatsSum<IStat, IReadOnlyStat> creatureStatsSum;
    private IAICellsContainer? aiContainer;
    private AIChoices? aiChoices;

    /// <summary>A creature that enters a battle with the health that it has.</summary>
    public FightCreatureModel(Creature creature, decimal activePoints, decimal currentCValue)
        : this(creature, creature.Health, activePoints, lastingEffects: [], apBoosted: false, currentCValue)
    {
    }

    /// <summary>A creature in the middle of a battle.</summary>
    public FightCreatureModel(
        Creature creature,
        decimal health,
        decimal activePoints,
        IEnumerable<ISkillEffectInstance> lastingEffects,
        bool apBoosted,
        decimal currentCValue)
        : base(creature, health, activePoints)
    {
        creatureStatsSum = creature.SumStatsWith(Buffs);
        aiContainer = (creature as Enemy)?.AiContainer;
        APBoostToggle = apBoosted;
        CurrentCValue = currentCValue;
        foreach (ISkillEffectInstance effect in lastingEffects)
            AddLastingSkillEffect(effect);
    }

    public override ICreatureStatsSum<IReadOnlyStat> CreatureStatsSum => creatureStatsSum;

    public override decimal MaxHealth => CreatureModel.MaxHealth;

    /// <summary>Gives a hero a tactic to follow; an enemy brings his own.</summary>
    public void InitAI(IEnumerable<CellBehavior> behaviours) => aiContainer = AICellsContainer.Create(behaviours, GetSkill);

    public IAIDecision GetAIDecision(IReadOnlyList<FightCreatureModel> allies, IReadOnlyList<FightCreatureModel> enemies, IRandom random) =>
        aiContainer?.ProcessAllCells(this, allies, enemies, random)
        ?? throw new InvalidOperationException($"Hero {CreatureModel.Id} has been given no tactic");

    /// <summary>Takes note of an enemy's turn as a client reports it, unless his AI could not have chosen it.</summary>
    /// <remarks>A client that takes the battle up draws all delays anew, and <see cref="AsSent"/> forgets them likewise.</remarks>
    public bool TryFollow(
        IReadOnlyList<FightCreatureModel> allies, IReadOnlyList<FightCreatureModel> enemies, Skill? skill, ulong targetId)
    {
        aiChoices ??= new AIChoices(((Enemy)CreatureModel).AiContainer.AICells);
        return aiChoices.TryFollow(this, allies, enemies, skill, targetId);
    }

    /// <summary>This creature as a client knows it from the start data, without the marks of its effects that are not sent.</summary>
    public FightCreatureModel AsSent(IEnrageContainer enrage)
    {
        var effects = LastingSkillsEffects.Select(effect => SkillEffectInstanceFactory.GenerateSkillEffectInstance(
            value: effect.SkillEffectValue, effect.EffectKey, effect.EffectType, effect.DamageType, effect.IterationCount,
            effect.MaxNumberIterations, effect.ReleaseTime, effect.HeroImmortal, enrage, skillEffectVFX: effect.EffectVFXTriggerKey));

        return new FightCreatureModel(CreatureModel, Health, ActivePoints, effects, APBoostToggle, CurrentCValue)
        {
            SlowResistance = SlowResistance,
            DodgeReduce = DodgeReduce,
            HitNumber = HitNumber,
            ConsecutiveHealDebuff = ConsecutiveHealDebuff,
        };
    }

    /// <summary>Lets go of the creature: a hero outlives his battles and would keep every one of them in memory.</summary>
    public void Dispose() => creatureStatsSum.Dispose();

    public override string ToString() => FormattableString.Invariant(
        $"\n\nCreature type: {CreatureModel.GetType().Name}; id: {CreatureModel.Id}\nCurrent healts: {CreatureModel.Health}, ")
        + FormattableString.Invariant($"max healts: {MaxHealth}{creatureStatsSum}");
}
