namespace Brassfold.Cinderlot.Lib.Model.BattleModel;

/// <summary>A hero or an enemy in a battle on the server.</summary>
public sealed class FightCreatureModel : FightCreature<Creature>, IDisposable
{
    private readonly CreatureStatsSum<IStat, IReadOnlyStat> creatureStatsSum;
    private IAICellsContainer? aiContainer;
    private AIChoices? aiChoices;

    /// <summary>Creates a creature at the start of a battle, with its current health.</summary>
    public FightCreatureModel(Creature creature, decimal activePoints, decimal currentCValue)
        : this(creature, creature.Health, activePoints, lastingEffects: [], apBoosted: false, currentCValue)
    {
    }

    /// <summary>Creates a creature in the middle of a battle.</summary>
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

    /// <summary>Sets the tactic that a hero follows when the AI controls him. An enemy already has a tactic.</summary>
    public void InitAI(IEnumerable<CellBehavior> behaviours) => aiContainer = AICellsContainer.Create(behaviours, GetSkill);

    public IAIDecision GetAIDecision(IReadOnlyList<FightCreatureModel> allies, IReadOnlyList<FightCreatureModel> enemies, IRandom random) =>
        aiContainer?.ProcessAllCells(this, allies, enemies, random)
        ?? throw new InvalidOperationException($"Hero {CreatureModel.Id} has been given no tactic");

    /// <summary>Records an enemy's turn that the client reports. Returns false if the enemy's AI could not have chosen this turn.</summary>
    /// <remarks>
    /// The AI waits a random number of turns before it uses a rule again. The server derives the possible delays from the reported turns.
    /// After a reconnect, the client draws new delays, so <see cref="AsSent"/> does not copy the old ones.
    /// </remarks>
    public bool TryFollow(
        IReadOnlyList<FightCreatureModel> allies, IReadOnlyList<FightCreatureModel> enemies, Skill? skill, ulong targetId)
    {
        aiChoices ??= new AIChoices(((Enemy)CreatureModel).AiContainer.AICells);
        return aiChoices.TryAcceptTurn(this, allies, enemies, skill, targetId);
    }

    /// <summary>Returns this creature as the client receives it, without the properties of its effects that are not sent.</summary>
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

    /// <summary>
    /// Unsubscribes from the creature's stats. Otherwise, a hero would keep the stats from each of his past battles in memory.
    /// </summary>
    public void Dispose() => creatureStatsSum.Dispose();

    public override string ToString() => FormattableString.Invariant(
        $"\n\nCreature type: {CreatureModel.GetType().Name}; id: {CreatureModel.Id}\nCurrent healts: {CreatureModel.Health}, ")
        + FormattableString.Invariant($"max healts: {MaxHealth}{creatureStatsSum}");
}
