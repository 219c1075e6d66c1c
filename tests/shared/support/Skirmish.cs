/*
 * Sets up reproducible battles and drives them turn by turn. Start creates both squads and the
 * battle from one seed. PlayTurn lets the AI choose and returns a Move, which Replay can apply to
 * a second battle without using the AI. StoreAndRestore builds such a second battle from the
 * current state. Both ways of playing a turn must call the battle's stages in the same order, or
 * the two battles drift apart.
 */
using static Brassfold.Cinderlot.Model.CharacterRoleEnum;

namespace Brassfold.Cinderlot.Tests.Shared;

/// <summary>A battle between two squads of four with random stats. The skills of each squad include all types of effects.</summary>
internal sealed class Skirmish
{
    private const HitChanceMath Sure = HitChanceMath.None;

    /// <summary>
    /// Start and StoreAndRestore share this table, so a restored container works out its step from
    /// the same limits as the first one.
    /// </summary>
    private static readonly EnrageParams[] Enrage =
        [new(RageEffectType.HealReduction, 2000, 0.15m, ""), new(RageEffectType.HealReduction, 5000, 0.45m, "")];

    /// <summary>
    /// The order matters: the position of a class becomes the creature's ID, and the position of a
    /// skill becomes the priority of its AI rule. A change here also changes the recorded battle
    /// result in the tests.
    /// </summary>
    private static readonly (CharacterRoleEnum Role, Skill[] Skills)[] Classes =
    [
        (Defender, [
            SkillOf(Effect(Taunt, Aim.Self, length: 2, hit: 100, math: Sure), Effect(Buff, Aim.Self, 40, 2, StatType.PhysicalResistance)),
            SkillOf(Effect(Ward, Aim.Allies, length: 1, hit: 100, math: Sure), cost: 70),
            SkillOf(Attack(8), Effect(SlowedOnce, amount: 45, hit: 50, math: Sure), SecondEffectTrigger.Hitted)]),
        (SingleDamage, [
            SkillOf(Effect(Mark, length: 2, hit: 90), cost: 40),
            SkillOf(
                Effect(SerialStrike, amount: 7, length: 3, hit: 85),
                Effect(Dmg_Timed, amount: 2, length: 2),
                SecondEffectTrigger.Hitted),
            SkillOf(Attack(20))]),
        (Healer, [
            SkillOf(Effect(Heal_Instant, Aim.Ally, 18, hit: 100, math: Sure), Effect(Cleanse, Aim.Ally, hit: 100, math: Sure)),
            SkillOf(Effect(Heal_Timed, Aim.Allies, 3, 2, hit: 100, math: Sure)),
            SkillOf(Effect(SpeededOnce, Aim.Ally, 60, hit: 100, math: Sure), cost: 80),
            SkillOf(Attack(6))]),
        (AoeDamage, [
            SkillOf(Effect(Confusion, length: 1, hit: 70, math: Sure)),
            SkillOf(
                Effect(Debuff, Aim.Enemies, 17, 2, StatType.PhysicalResistance, hit: 90),
                Effect(Dmg_Instant, Aim.Enemies, 9, stat: StatType.ThermicalDamage, hit: 90),
                SecondEffectTrigger.MinimumOne),
            SkillOf(Attack(12))]),
    ];

    private readonly Dictionary<TestFighter, AICellsContainer> ai;
    /// <summary>
    /// Only the AI draws from this generator. If it used the battle's own one, a replay without the
    /// AI would reach a different random step than the client.
    /// </summary>
    private readonly IRandom random;

    private Skirmish(BattleProcessor<TestFighter> battle)
    {
        Battle = battle;
        // Heroes come first. Comparisons between two battles and the recorded health values depend
        // on this order.
        Fighters = [.. battle.HeroesSquad, .. battle.EnemiesSquad];
        ai = Fighters.ToDictionary(fighter => fighter, fighter => AICellsContainer.Create(Tactic(fighter), fighter.GetSkill));
        random = new SerializableRandom(battle.SerializableRandom.Seed + 77_000, 0);
    }

    public BattleProcessor<TestFighter> Battle { get; }

    public IReadOnlyList<TestFighter> Fighters { get; }

    public bool IsOver => Battle.IsOver(out _);

    public static Skirmish Start(int seed)
    {
        // The squads have their own generator, so the battle's generator starts at step 0. The
        // enemies are drawn first, and swapping the two calls would give both squads other stats
        // for the same seed.
        var random = new Random(seed + 33_000);
        TestFighter[] enemies = CreateSquad(random);
        TestFighter[] heroes = CreateSquad(random);
        return new(new(enemies, heroes, new SerializableRandom(seed, 0), false, new("test", Enrage, 0), BattleDebugLog.Instance));
    }

    /// <summary>Creates a second battle only from the data that a record contains.</summary>
    public Skirmish StoreAndRestore()
    {
        // The restored effects and the new battle must share this one container, so that the
        // effects see the enrage of the battle they belong to. The restored Skirmish gets a new AI
        // whose generator starts again at step 0, so it is meant for Replay and would not
        // necessarily choose the same turns.
        var enrage = new EnrageContainer("test", Enrage, Battle.EnrageContainer.SpendedAp);
        var random = new SerializableRandom(Battle.SerializableRandom.Seed, Battle.SerializableRandom.Step);
        TestFighter[] enemies = [.. Battle.EnemiesSquad.Select(fighter => Restore(fighter, enrage))];
        TestFighter[] heroes = [.. Battle.HeroesSquad.Select(fighter => Restore(fighter, enrage))];
        return new(new(enemies, heroes, random, false, enrage, BattleDebugLog.Instance));
    }

    /// <summary>
    /// Plays a turn like a client: the AI chooses it, and the effects are applied one after the other. Returns the data that a client
    /// reports.
    /// </summary>
    public Move PlayTurn()
    {
        Battle.UpdateCurrentActiveCreature(out _);
        TestFighter active = Battle.CurrentActiveCreature!;
        // The creature whose turn it is may be dead after the update. It then makes no decision
        // and takes the same path as one that finds nothing to do.
        IAIDecision? decision = active.IsAlive
            ? ai[active].ProcessAllCells(active, Battle.GetAllies(active), Battle.GetEnemies(active), random)
            : null;
        if (decision is not UseSkillToTargetAIDecision use)
        {
            Battle.SkipTurn();
            // The default Move has no skill key, which Replay reads as a skipped turn.
            return default;
        }

        // Both squads use the IDs 0 to 3, so the target is clear only together with the flag for
        // its side.
        var move = new Move(use.Skill.Key, use.Target.CreatureModel.Id, use.Skill.TargetsAlly);
        Battle.FirstTurnStage(use.Skill.Key);
        Battle.SecondTurnStage(move.TargetId, move.TargetIsAlly);
        // The effects are applied singly here but all at once in Replay. Comparing client and
        // server therefore also shows that both ways give the same result.
        while (Battle.IterationsCount > 0)
            Battle.ApplyNext();
        return move;
    }

    /// <summary>Replays a reported turn like the server.</summary>
    public void Replay(Move move)
    {
        Battle.UpdateCurrentActiveCreature(out _);
        if (move.SkillKey is null)
        {
            Battle.SkipTurn();
            return;
        }

        Battle.FirstTurnStage(move.SkillKey);
        Battle.SecondTurnStage(move.TargetId, move.TargetIsAlly);
        Battle.ApplyAllPasses();
    }

    private static SkillEffect Attack(decimal amount) =>
        Effect(Dmg_Instant, amount: amount, stat: StatType.PhysicalDamage, hit: 90, scalesWith: StatType.Strength);

    // The creatures of both squads have the IDs 0 to 3, because heroes and monsters are numbered separately.
    private static TestFighter[] CreateSquad(Random random) => [.. Classes.Select((kind, index) =>
    {
        var creature = new TestCreature((ulong)index, kind.Role, kind.Skills);
        // The number of draws depends on how many stats a creature has, and their order on the
        // order of the keys. Each stat grows by 0 to 8, because the upper bound is exclusive.
        foreach (StatType type in creature.Stats.Stats.Keys)
            creature.Stats.AddStat(type, random.Next(0, 9));
        creature.Equipment.Add(0, TestCreature.Item(StatType.FirePower, random.Next(1, 6)));
        creature.Talismans.Add(0, TestCreature.Item(StatType.Speed, random.Next(0, 30)));
        // The starting points differ by 0 to 30 in steps of 10.
        return new TestFighter(creature, points: 100_000 + 10 * random.Next(0, 4));
    })];

    // Creates a rule of the AI for each skill. The last skill of each class is an attack, and its rule has no delay.
    private static IEnumerable<CellBehavior> Tactic(TestFighter fighter) => fighter.CreatureModel.Skills.Select((skill, index) => Rule(
        skill,
        priority: index,
        health: skill.MainEffect.EffectType == Heal_Instant ? -0.5f : 0,
        delay: skill == fighter.CreatureModel.Skills[^1] ? default : (1, 3)));

    private static TestFighter Restore(TestFighter stored, EnrageContainer enrage)
    {
        // The new fighter uses the same CreatureModel object, so only the state of the battle is
        // carried over. Any further fighter state that influences a turn must be added here, or a
        // resumed battle will differ from the one that was stored.
        var fighter = new TestFighter(stored.CreatureModel, stored.ActivePoints, stored.Health)
        {
            APBoostToggle = stored.APBoostToggle,
            SlowResistance = stored.SlowResistance,
            ConsecutiveHealDebuff = stored.ConsecutiveHealDebuff,
            CurrentCValue = stored.CurrentCValue,
            DodgeReduce = stored.DodgeReduce,
            HitNumber = stored.HitNumber,
        };
        foreach (ISkillEffectInstance held in stored.LastingSkillsEffects)
        {
            // The factory receives no Wait flag, which is why IsWhollyStorable delays storing
            // while a living fighter holds a waiting buff.
            fighter.AddLastingSkillEffect(SkillEffectInstanceFactory.GenerateSkillEffectInstance(
                held.SkillEffectValue, held.EffectKey, held.EffectType, held.DamageType, held.IterationCount,
                held.MaxNumberIterations, held.ReleaseTime, held.HeroImmortal, enrage, held.EffectVFXTriggerKey));
        }

        return fighter;
    }

    /// <summary>A reported turn. Without a skill, the creature skips its turn.</summary>
    public readonly record struct Move(string? SkillKey, ulong TargetId, bool TargetIsAlly);
}
