using Brassfold.Cinderlot.Lib.Model.Arena;

namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    /// <summary>
    /// Restores a saved battle, including the state of its random number generator. If the squad no longer consists of the same heroes, the
    /// returned battle is not running.
    /// </summary>
    private static Battle LoadBattle(Save.V12.BattleProcessor record, Player player, IStuff stuff)
    {
        var state = (BattleStateEnum)record.BattleState;
        if (FindSquad(record, player) is not { } squad) return new Battle();

        EnrageContainer enrage = Replicas.CreateEnrage(record.EnrageKey, record.SpendedAp, stuff);
        List<FightCreatureModel> heroes = [.. record.Heroes.Select(fighter => LoadFighter(fighter, squad[fighter.Id], enrage, stuff))];
        List<FightCreatureModel> enemies =
        [
            .. from fighter in record.Enemies
               let enemy = LoadEnemy(fighter, player.ABTesting, stuff)
               where enemy is not null
               select LoadFighter(fighter, enemy, enrage, stuff),
        ];

        Save.V12.BattleArena arena = record.BattleArena ?? new();
        Save.V12.BattleMap map = record.BattleMap ?? new();
        return new Battle
        {
            BattleState = state,
            EnemyElo = arena.EnemyElo,
            EnemyNickname = arena.EnemyNickname,
            HeroesForSave = arena.HeroesForSave,
            Monster = state == BattleStateEnum.Map ? LoadOpponent(map.Monster ?? new(), player, stuff) : null,
            BattleProcess = new Replica(
                enemies, heroes, new SerializableRandom(record.RandomSeed, record.RandomStep),
                state == BattleStateEnum.Map && map.TutorialLocation, enrage, BattleDebugLog.Instance),
        };
    }

    public static Save.V12.BattleProcessor GetBattle(Battle battle)
    {
        if (!battle.IsRunning || battle.BattleProcess is not { } process) return new();

        bool inArena = battle.BattleState == BattleStateEnum.Arena;
        return new Save.V12.BattleProcessor
        {
            BattleState = (int)battle.BattleState,
            RandomSeed = process.SerializableRandom.Seed,
            RandomStep = process.SerializableRandom.Step,
            EnrageKey = process.EnrageContainer.Key,
            SpendedAp = process.EnrageContainer.SpendedAp,
            BattleArena = inArena ? new(battle.EnemyElo, battle.EnemyNickname, battle.HeroesForSave) : null,
            BattleMap = inArena ? null : new(battle.Monster is null ? null : StoreMonsterChip(battle.Monster), process.TutorialLocation),
            Heroes = { process.HeroesSquad.Select(StoreFighter) },
            Enemies = { process.EnemiesSquad.Select(GetOpponent) },
        };

        // Stores arena opponents completely, because no table contains them. For monsters, the key and the boss flag are enough, because
        // the tables define the rest.
        Save.V12.FightCreature GetOpponent(FightCreatureModel fighter)
        {
            Save.V12.FightCreature record = StoreFighter(fighter);
            var enemy = (Enemy)fighter.CreatureModel;
            if (inArena) record.ArenaEnemyInfo = ArenaProfiles.GetHero(enemy, enemy.Tactic);
            else record.MapEnemyInfo = new Save.V12.MapEnemy(enemy.Key, enemy.IsBoss);
            return record;
        }
    }

    // Restores the squad that the player is fighting, which determines the loot. If the tables no longer contain this squad, the loot is
    // that of the squad that a quest now creates or demands instead. If there is none, the battle continues without loot.
    private static MonsterChip LoadOpponent(Save.V3.MonsterChip chip, Player player, IStuff stuff) =>
        LoadMonsterChip(chip, SavedSquads.Find(chip, stuff) ?? player.Quests.GetBattleInfo()?.Key ?? chip.Key);

    private static Dictionary<ulong, Hero>? FindSquad(Save.V12.BattleProcessor record, Player player)
    {
        HashSet<ulong> fighting = [.. record.Heroes.Select(fighter => fighter.Id)];
        Hero[] squad = (BattleStateEnum)record.BattleState switch
        {
            BattleStateEnum.Map when player.Map.MapInfo is { } map => [.. player.Garage.Cars[map.CurrentCarIndex].ReservedHeroes],
            BattleStateEnum.Arena => [.. player.HeroGroups.SelectMany(group => group).Where(hero => fighting.Contains(hero.Id))],
            _ => [],
        };

        bool complete = squad.Length > 0 && squad.Length == record.Heroes.Count && fighting.SetEquals(squad.Select(hero => hero.Id));
        return complete ? squad.ToDictionary(hero => hero.Id) : null;
    }

    // Restores an enemy of a saved battle. Returns null if the tables no longer contain the monster, or a skill of the arena opponent. The
    // battle then continues without this enemy.
    private static Enemy? LoadEnemy(Save.V12.FightCreature record, ABTesting abTesting, IStuff stuff)
    {
        if (record.MapEnemyInfo is not { } monster)
            return record.ArenaEnemyInfo is { } hero && SkillFactory.Validate(hero.Skills, stuff) ? new Enemy(hero, stuff) : null;

        MonsterParamTable? row = stuff.Get<MonsterParamTable>(MonsterSquads.BalanceSuffix(abTesting)).Find(monster.Key);
        return row is null ? null : new Enemy(stuff, row, abTesting, record.Id, monster.IsBoss);
    }

    private static FightCreatureModel LoadFighter(Save.V12.FightCreature record, Creature creature, IEnrageContainer enrage, IStuff stuff)
    {
        IEnumerable<ISkillEffectInstance> effects = record.SkillEffectInstances.Select(effect =>
            SkillEffectInstanceFactory.GenerateSkillEffectInstance(
                effect.Value, effect.EffectKey, (EffectTypeEnum)effect.EffectType, (StatType)effect.DamageType, effect.IterationCount,
                effect.MaxNumberIterations, (EffectReleaseTime)effect.ReleaseTime, effect.HeroImmortal, enrage,
                skillEffectVFX: stuff.Get<StuffSkillEffect>().Find(effect.EffectKey)?.PersonalEffectVFX ?? ""));

        return new FightCreatureModel(creature, record.Health, record.ActivePoints, effects, record.ApBoosted, record.CurrentCValue)
        {
            SlowResistance = record.SlowResistance,
            DodgeReduce = record.DodgeReduce,
            HitNumber = record.HitNumber,
            ConsecutiveHealDebuff = record.ConsecutiveHealDebuff,
        };
    }

    private static Save.V12.FightCreature StoreFighter(FightCreatureModel fighter) => new()
    {
        Id = fighter.CreatureModel.Id,
        Health = fighter.Health,
        ActivePoints = fighter.ActivePoints,
        ApBoosted = fighter.APBoostToggle,
        SlowResistance = fighter.SlowResistance,
        CurrentCValue = fighter.CurrentCValue,
        DodgeReduce = fighter.DodgeReduce,
        HitNumber = fighter.HitNumber,
        ConsecutiveHealDebuff = fighter.ConsecutiveHealDebuff,
        SkillEffectInstances =
        {
            fighter.LastingSkillsEffects.Select(effect => new Save.V12.SkillEffectInstance(
                value: effect.SkillEffectValue,
                effectKey: effect.EffectKey,
                effectType: (int)effect.EffectType,
                damageType: (int)effect.DamageType,
                iterationCount: effect.IterationCount,
                maxNumberIterations: effect.MaxNumberIterations,
                releaseTime: (int)effect.ReleaseTime,
                heroImmortal: effect.HeroImmortal)),
        },
    };

    private static BattleAnalyzer LoadBattleAnalyzer(Save.V13.BattleAnalyzer record, ModelServices services) =>
        new(
            new SerializableRandom(record.Random?.Seed ?? services.Random.Next(), record.Random?.Step ?? 0),
            SavedTime.Timer(record.Timer, services.Clock))
        {
            TutorialPassed = record.TutorialPassed,
        };

    private static Save.V13.BattleAnalyzer StoreBattleAnalyzer(BattleAnalyzer analyzer) =>
        new(analyzer.Timer, new Save.V5.SerializableRandom(analyzer.Random.Seed, analyzer.Random.Step), analyzer.TutorialPassed);
}
