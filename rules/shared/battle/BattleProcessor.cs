using Brassfold.Cinderlot.Model.Shared.Stats;
using static System.FormattableString;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Runs one battle turn by turn, the same on the client that shows it and on the server that replays it.</summary>
/// <remarks>
/// Until <see cref="IsOver"/>, the owner plays each turn in this order:
/// <list type="number">
/// <item><see cref="UpdateCurrentActiveCreature"/> picks who acts. If that kills him, the turn ends there.</item>
/// <item>He either calls <see cref="SkipTurn"/>, or pays in <see cref="FirstTurnStage"/> and rolls in a second stage.</item>
/// <item>What was rolled lands through <see cref="ApplyNext"/>, or without pauses through <see cref="ApplyAllPasses"/>.</item>
/// <item><see cref="GetHealthLog"/> gives the numbers that client and server compare.</item>
/// </list>
/// </remarks>
public sealed class BattleProcessor<T> : IBattleProcessor<T>
    where T : class, IFighter
{
    private readonly IBattleDebugLog log;
    private Dictionary<T, Queue<ISkillEffectInstance>> appliedSkills = [];
    private Skill? selectedSkill;

    public BattleProcessor(
        IReadOnlyList<T> enemiesSquad,
        IReadOnlyList<T> heroesSquad,
        ISerializableRandom serializableRandom,
        bool tutorialLocation,
        EnrageContainer enrageContainer,
        IBattleDebugLog log)
    {
        EnemiesSquad = enemiesSquad;
        HeroesSquad = heroesSquad;
        SerializableRandom = serializableRandom;
        TutorialLocation = tutorialLocation;
        EnrageContainer = enrageContainer;
        this.log = log;
        InitAplliedSkillsQueue();
    }

    public event Action<string>? OnSkillApplied;

    public event Action? OnSkillMissed;

    public event Action? OnSkillWarded;

    public IReadOnlyList<T> EnemiesSquad { get; }

    public IReadOnlyList<T> HeroesSquad { get; }

    /// <summary>Every roll of the battle comes from here, and nothing else may draw from it.</summary>
    public ISerializableRandom SerializableRandom { get; }

    /// <summary>In the tutorial heroes never miss and enemies never kill.</summary>
    public bool TutorialLocation { get; }

    public EnrageContainer EnrageContainer { get; }

    /// <summary>Whose turn it is; null before the first turn.</summary>
    public T? CurrentActiveCreature { get; private set; }

    public int IterationsCount => appliedSkills.Count == 0 ? 0 : appliedSkills.Values.Max(queue => queue.Count);

    IEnrageContainer IBattleProcessor<T>.EnrageContainer => EnrageContainer;

    private T Active => CurrentActiveCreature ?? throw new InvalidOperationException("No turn has begun");

    private IEnumerable<T> Everybody => HeroesSquad.Concat(EnemiesSquad);

    /// <summary>Drops whatever is queued and gives every creature an empty queue.</summary>
    public void InitAplliedSkillsQueue()
    {
        appliedSkills = new(HeroesSquad.Count + EnemiesSquad.Count, ReferenceEqualityComparer.Instance);
        foreach (T creature in Everybody)
            appliedSkills[creature] = [];
    }

    /// <summary>Whether a squad has fallen. Heroes who fall together with their last enemy have lost.</summary>
    public bool IsOver(out bool win)
    {
        win = HasSurvivors(HeroesSquad);
        return !win || !HasSurvivors(EnemiesSquad);
    }

    /// <inheritdoc/>
    /// <remarks>A hero can die of his wounds in the turn of his winning blow, so owners of a battle ask <see cref="IsOver"/>.</remarks>
    public bool BattleEnded(out bool win)
    {
        if (!HasSurvivors(HeroesSquad) && !HasSurvivors(EnemiesSquad))
            throw new InvalidOperationException("Inconsistent battle finalization: heroes are dead while monsters are dead");

        return IsOver(out win);
    }

    /// <summary>The first in <see cref="TurnOrder"/>, and of equal ones the earliest.</summary>
    public T GetFirst(IEnumerable<T> collection) => collection.OrderBy(creature => TurnOrder.Key(creature, creature.ActivePoints)).First();

    /// <summary>Who will act next; asking changes nothing.</summary>
    public T GetNextCreature() => GetFirst(Everybody.Where(creature => creature.IsAlive));

    /// <summary>Begins a turn: picks the creature and runs the effects that wait for its turn, which may kill it.</summary>
    public void UpdateCurrentActiveCreature(out bool wasDamaged)
    {
        T creature = CurrentActiveCreature = GetNextCreature();
        creature.ConsecutiveHealDebuff = 0;
        wasDamaged = creature.ContainsLastingEffects(EffectTypeEnum.Dmg_Timed);
        creature.ProcessLastingSkillEffects(EffectReleaseTime.StepStart);

        ICreatureConstants constants = creature.CreatureModel.CreatureConstants;
        decimal regained = creature.CreatureStatsSum.EvasionRating.Value * constants.CombatDodgeRecoveryArg;
        creature.DodgeReduce = Math.Max(0, creature.DodgeReduce - regained);

        if (!log.IsEnabled) return;
        ulong id = creature.CreatureModel.Id;
        decimal points = creature.ActivePoints;
        decimal health = creature.Health;
        log.Debug(Invariant($"UpdateCurrentActiveCreature. Id {id}, Current point {points}, hp {health}, lastEffectAccuracy"));
    }

    /// <summary>Passes the turn at its price; a creature that died as its turn began does not even do that.</summary>
    public void SkipTurn()
    {
        if (Active.IsAlive) FightController<T>.SkipTurn(Active);
    }

    /// <summary>Chooses a skill and pays for it. A key that the creature lacks fails before anything has changed.</summary>
    public void FirstTurnStage(string skillKey)
    {
        selectedSkill = Active.GetSkill(skillKey);

        // The enrage in force is that of the points spent before this skill.
        EnrageContainer.UpdateCurrentEnrage();

        decimal cost = Active.GetSkillUseCost(selectedSkill);
        EnrageContainer.AddSpendedPoints(cost);
        Active.SpendPoints(cost);
    }

    /// <summary>Uses the chosen skill on a creature named by id; <see cref="Skill.TargetsAlly"/> tells on which side to look.</summary>
    /// <remarks>
    /// A turn that is reported must be played through this form on both ends. A confused creature is listed after the other squad,
    /// where somebody may have the same id: naming itself, it then reaches that one.
    /// </remarks>
    public void SecondTurnStage(ulong targetId, bool selectedTargetIsAlly) =>
        SecondTurnStage(GetTarget(Active, targetId, selectedTargetIsAlly));

    /// <summary>The living creature of that id among those whom the sender takes for friends, or for foes.</summary>
    public T GetTarget(T sender, ulong targetId, bool isAlly)
    {
        IReadOnlyList<T> side = isAlly ? GetAllies(sender) : GetEnemies(sender);
        if (side.FirstOrDefault(creature => creature.CreatureModel.Id == targetId) is { } target) return target;

        string ids = side.Select(creature => creature.CreatureModel.Id).ToStringFull();
        throw new ArgumentException(isAlly
            ? $"No one ally with id {targetId} found. All alies: {ids}"
            : $"No one enemy with id {targetId} found. All enemies: {ids}");
    }

    public void SecondTurnStageWithoutTarget() => SecondTurnStage(target: null);

    /// <summary>Rolls the chosen skill and queues its effects, then ends the caster's turn. Nothing has landed yet.</summary>
    public void SecondTurnStage(T? target)
    {
        Skill skill = selectedSkill ?? throw new InvalidOperationException("No skill has been chosen");
        bool immortalHeroes = TutorialLocation && IsEnemyTurn(Active);
        bool forceHit = TutorialLocation && !IsEnemyTurn(Active);

        FightController<T>.ApplySkill(
            appliedSkills, sender: Active, selectedTarget: target, allies: GetAllies(Active), enemies: GetEnemies(Active), skill,
            SerializableRandom, immortalHeroes, enrage: EnrageContainer, forceHit, log);
        Active.ProcessLastingSkillEffects(EffectReleaseTime.StepEnd);
    }

    public void ApplyNext()
    {
        string? appliedVfxKey = null;
        bool warded = false;
        bool missed = false;

        foreach ((T creature, Queue<ISkillEffectInstance> queue) in appliedSkills)
        {
            if (!creature.IsAlive) queue.Clear();
            if (!queue.TryDequeue(out ISkillEffectInstance? instance)) continue;

            if (creature.CanApplyWard(instance))
                warded = true;
            else if (instance.EffectType == EffectTypeEnum.Missed)
                missed = true;
            else
                appliedVfxKey = instance.EffectVFXTriggerKey.NotNull();
            creature.ApplySkillEffect(instance);
        }

        if (appliedVfxKey is not null) OnSkillApplied?.Invoke(appliedVfxKey);
        if (warded) OnSkillWarded?.Invoke();
        if (missed && !selectedSkill!.HasEffect(EffectTypeEnum.SerialStrike)) OnSkillMissed?.Invoke();
    }

    /// <summary>Lands everything queued with exactly the outcome that a client gets pass by pass.</summary>
    public void ApplyAllPasses()
    {
        for (int passes = IterationsCount; passes > 0; passes--)
            ApplyNext();
    }

    /// <summary>Lands everything queued, creature by creature and without events.</summary>
    /// <remarks>It goes on after a death, so a queued heal revives: to match a client use <see cref="ApplyAllPasses"/>.</remarks>
    public void ApplyAll()
    {
        foreach ((T creature, Queue<ISkillEffectInstance> queue) in appliedSkills)
        {
            while (queue.TryDequeue(out ISkillEffectInstance? instance))
                creature.ApplySkillEffect(instance);
        }
    }

    /// <summary>Refills both dictionaries with everybody's health by id, the dead included.</summary>
    public void GetHealthLog(IDictionary<ulong, decimal> heroes, IDictionary<ulong, decimal> enemies)
    {
        WriteHealth(HeroesSquad, heroes);
        WriteHealth(EnemiesSquad, enemies);
    }

    public bool IsEnemyTurn(T creature) => EnemiesSquad.Contains(creature);

    /// <summary>The living whom a creature takes for friends.</summary>
    public IReadOnlyList<T> GetAllies(T creature) => IsConfused(creature) ? GetAlliesConfused(creature) : GetAlliesRegular(creature);

    /// <summary>The living whom a creature takes for foes.</summary>
    public IReadOnlyList<T> GetEnemies(T creature) => IsConfused(creature) ? GetEnemiesConfused(creature) : GetEnemiesRegular(creature);

    public IReadOnlyList<T> GetAlliesRegular(T creature) => Living(HeroesSquad.Contains(creature) ? HeroesSquad : EnemiesSquad);

    public IReadOnlyList<T> GetEnemiesRegular(T creature) => Living(HeroesSquad.Contains(creature) ? EnemiesSquad : HeroesSquad);

    public IReadOnlyList<T> GetAlliesConfused(T creature) => [.. GetEnemiesRegular(creature), creature];

    public IReadOnlyList<T> GetEnemiesConfused(T creature) => [.. GetAlliesRegular(creature).Where(ally => ally != creature)];

    private static bool IsConfused(T creature) => creature.ContainsLastingEffects(EffectTypeEnum.Confusion);

    private static bool HasSurvivors(IReadOnlyList<T> squad) => squad.Any(creature => creature.IsAlive);

    private static T[] Living(IReadOnlyList<T> squad) => [.. squad.Where(creature => creature.IsAlive)];

    private static void WriteHealth(IReadOnlyList<T> squad, IDictionary<ulong, decimal> health)
    {
        health.Clear();
        foreach (T creature in squad)
            health.Add(creature.CreatureModel.Id, creature.Health);
    }
}
