using Brassfold.Cinderlot.Model.Shared.Stats;
using static System.FormattableString;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Runs a battle turn by turn. The client shows the battle, and the server replays it with the same code.</summary>
/// <remarks>
/// The caller repeats these steps until <see cref="IsOver"/> returns true:
/// <list type="number">
/// <item><see cref="UpdateCurrentActiveCreature"/> chooses the next creature. If its lasting effects kill it, the turn ends.</item>
/// <item>The creature skips with <see cref="SkipTurn"/>, or uses a skill: <see cref="FirstTurnStage"/>, then a second stage.</item>
/// <item><see cref="ApplyNext"/> applies the effects one after the other, <see cref="ApplyAllPasses"/> all of them at once.</item>
/// <item><see cref="GetHealthLog"/> returns the values that client and server compare.</item>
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

    /// <summary>
    /// The random number generator for all rolls of the battle. If client and server both run the battle, other code must not use it,
    /// because both need the same numbers.
    /// </summary>
    public ISerializableRandom SerializableRandom { get; }

    /// <summary>Whether the battle takes place on the tutorial map, where heroes never miss and enemies never kill a hero.</summary>
    public bool TutorialLocation { get; }

    public EnrageContainer EnrageContainer { get; }

    /// <summary>The creature whose turn it is, or null before the first turn.</summary>
    public T? CurrentActiveCreature { get; private set; }

    public int IterationsCount => appliedSkills.Count == 0 ? 0 : appliedSkills.Values.Max(queue => queue.Count);

    IEnrageContainer IBattleProcessor<T>.EnrageContainer => EnrageContainer;

    private T Active => CurrentActiveCreature ?? throw new InvalidOperationException("No turn has started");

    private IEnumerable<T> AllCreatures => HeroesSquad.Concat(EnemiesSquad);

    /// <summary>Creates an empty queue of effects for each creature. Existing queues are discarded.</summary>
    public void InitAplliedSkillsQueue()
    {
        appliedSkills = new(HeroesSquad.Count + EnemiesSquad.Count, ReferenceEqualityComparer.Instance);
        foreach (T creature in AllCreatures)
            appliedSkills[creature] = [];
    }

    /// <summary>Returns whether at least one squad is defeated. If both are, the player has lost.</summary>
    public bool IsOver(out bool win)
    {
        win = HasSurvivors(HeroesSquad);
        return !win || !HasSurvivors(EnemiesSquad);
    }

    /// <inheritdoc/>
    /// <remarks>Throws an exception if both squads are defeated. Use <see cref="IsOver"/>, which counts this as a defeat.</remarks>
    public bool BattleEnded(out bool win)
    {
        if (!HasSurvivors(HeroesSquad) && !HasSurvivors(EnemiesSquad))
            throw new InvalidOperationException("Inconsistent battle finalization: heroes are dead while monsters are dead");

        return IsOver(out win);
    }

    /// <summary>
    /// Returns the creature that comes first in the <see cref="TurnOrder"/>. If several creatures are equal, returns the first one in the
    /// collection.
    /// </summary>
    public T GetFirst(IEnumerable<T> collection) => collection.OrderBy(creature => TurnOrder.Key(creature, creature.ActivePoints)).First();

    /// <summary>Returns the creature that acts next, without changing the battle.</summary>
    public T GetNextCreature() => GetFirst(AllCreatures.Where(creature => creature.IsAlive));

    /// <summary>
    /// Starts the next turn: chooses the creature that acts, and applies those of its lasting effects that act at the start of a turn.
    /// They may kill it.
    /// </summary>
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

    /// <summary>
    /// Skips the turn of the current creature, which costs action points. If the creature has died at the beginning of its turn, this has
    /// no effect.
    /// </summary>
    public void SkipTurn()
    {
        if (Active.IsAlive) FightController<T>.SkipTurn(Active);
    }

    /// <summary>
    /// Chooses the skill that the current creature uses, and pays its action points. If the creature does not have the skill, throws
    /// without changing anything.
    /// </summary>
    public void FirstTurnStage(string skillKey)
    {
        selectedSkill = Active.GetSkill(skillKey);

        // Updates the enrage step before the costs are added, because it depends on the action points spent before this skill.
        EnrageContainer.UpdateCurrentEnrage();

        decimal cost = Active.GetSkillUseCost(selectedSkill);
        EnrageContainer.AddSpendedPoints(cost);
        Active.SpendPoints(cost);
    }

    /// <summary>
    /// Uses the chosen skill on the creature with this ID. <paramref name="selectedTargetIsAlly"/> must be <see cref="Skill.TargetsAlly"/>,
    /// because it determines the squad that contains the target.
    /// </summary>
    /// <remarks>
    /// The allies of a confused creature are the members of the other squad, followed by the creature itself. If the other squad contains a
    /// creature with the same ID, and the confused creature chooses itself as the target, that other creature is hit instead. For turns
    /// that the client reports, client and server must both find the target with <see cref="GetTarget"/>, so that both hit the same
    /// creature.
    /// </remarks>
    public void SecondTurnStage(ulong targetId, bool selectedTargetIsAlly) =>
        SecondTurnStage(GetTarget(Active, targetId, selectedTargetIsAlly));

    /// <summary>Returns the living creature with this ID among the current allies or enemies of the sender.</summary>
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

    /// <summary>
    /// Determines which targets the chosen skill hits, queues its effects and ends the turn. The queued effects must then be applied
    /// separately.
    /// </summary>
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

    /// <summary>Applies all queued effects at once. The result is the same as on a client that applies them one after the other.</summary>
    public void ApplyAllPasses()
    {
        for (int passes = IterationsCount; passes > 0; passes--)
            ApplyNext();
    }

    /// <summary>Applies all queued effects, creature by creature and without raising events.</summary>
    /// <remarks>
    /// It does not stop when a creature dies, so a queued heal can revive it. For the same result as on the client, use <see
    /// cref="ApplyAllPasses"/>.
    /// </remarks>
    public void ApplyAll()
    {
        foreach ((T creature, Queue<ISkillEffectInstance> queue) in appliedSkills)
        {
            while (queue.TryDequeue(out ISkillEffectInstance? instance))
                creature.ApplySkillEffect(instance);
        }
    }

    /// <summary>
    /// Writes the health of all creatures, including dead ones, to the dictionaries by the creatures' IDs. Their previous contents are
    /// removed.
    /// </summary>
    public void GetHealthLog(IDictionary<ulong, decimal> heroes, IDictionary<ulong, decimal> enemies)
    {
        WriteHealth(HeroesSquad, heroes);
        WriteHealth(EnemiesSquad, enemies);
    }

    public bool IsEnemyTurn(T creature) => EnemiesSquad.Contains(creature);

    /// <summary>
    /// Returns the living allies of a creature. For a confused creature, these are its usual enemies and the creature itself.
    /// </summary>
    public IReadOnlyList<T> GetAllies(T creature) => IsConfused(creature) ? GetAlliesConfused(creature) : GetAlliesRegular(creature);

    /// <summary>Returns the living enemies of a creature. For a confused creature, these are the other members of its squad.</summary>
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
