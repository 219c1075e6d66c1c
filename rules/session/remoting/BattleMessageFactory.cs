namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Describes a battle to the client when it starts, or when the player logs in during it.</summary>
public static class BattleMessageFactory
{
    public static BattleInitData Create(Battle battle, Replica replica, string squadKey, IStuff stuff) => new()
    {
        Success = true,
        SquadKey = squadKey,
        BattleState = (int)battle.BattleState,
        BackgroundKey = battle.BackgroundKey,
        RealEnemy = battle.EnemyIsReal,
        EnemiesData = { replica.EnemiesSquad.Select(enemy => DescribeEnemy(enemy, stuff)) },
        HeroesData = { replica.HeroesSquad.Select(DescribeHero) },
        RandomSeed = replica.SerializableRandom.Seed,
        RandomStep = replica.SerializableRandom.Step,
        TutorialLocation = replica.TutorialLocation,
        SpendedAp = replica.EnrageContainer.SpendedAp,
        EnrageKey = replica.EnrageContainer.Key,
        EnrageParams = { replica.EnrageContainer.EnrageParams.Select(DescribeEnrage) },
    };

    private static EnemyResponse GenerateEnemyResponse(Enemy enemy, IStuff stuff) => new()
    {
        Id = enemy.Id,
        Key = enemy.Key,
        Name = enemy.Name,
        AppearanceKey = enemy.AppearanceKey,
        Role = (int)enemy.Role,
        Rarity = (int)enemy.Rarity,
        IsHero = enemy.IsHero,
        IsBoss = enemy.IsBoss,
        Power = enemy.PowerValue,
        BonusHitChance = enemy.CreatureStatsSum.BonusHitChance,
        Skills = { SkillsResponseFactory.GenerateSkillsResponse(enemy.Skills) },
        Stats = { CharacterMessageFactory.GenerateStatsDataToResponse(enemy.Stats) },
        Equipment = { CharacterMessageFactory.DescribeEquipment(enemy, stuff) },
        Talisman = { CharacterMessageFactory.DescribeTalismans(enemy, stuff) },
    };

    private static IEnumerable<CellBehaviourResponse> GenerateEnemyAICellResponses(Enemy enemy) =>
        enemy.AiContainer.AICells.Select(cell => cell.CharacterBehaviour).Select(rule => new CellBehaviourResponse(
            rule.CellPriority, skillKey: rule.Skill, rule.ConditionHealth, rule.ConditionAmount,
            goalPriorities: rule.GoalPriorities.Select((role, index) => new TargetPriorityResponse(index + 1, (int)role)),
            rule.SkillDelayMin, rule.SkillDelayMax, rule.IgnoreBuffRestriction));

    private static StartBattleEnemyData DescribeEnemy(FightCreatureModel enemy, IStuff stuff) => new()
    {
        Enemy = GenerateEnemyResponse((Enemy)enemy.CreatureModel, stuff),
        BehaviourCells = { GenerateEnemyAICellResponses((Enemy)enemy.CreatureModel) },
        HealthValue = enemy.Health,
        ActivePointsCount = enemy.ActivePoints,
        ApBoosted = enemy.APBoostToggle,
        SkillInstances = { FightCreatureMessageFactory.Create(enemy.LastingSkillsEffects) },
        SlowResistance = enemy.SlowResistance,
        CurrentCValue = enemy.CurrentCValue,
        DodgeReduce = enemy.DodgeReduce,
        ConsecutiveHealDebuff = enemy.ConsecutiveHealDebuff,
        HitNumber = enemy.HitNumber,
    };

    private static StartBattleHeroData DescribeHero(FightCreatureModel hero) => new()
    {
        Id = hero.CreatureModel.Id,
        IsAutoControll = ((Hero)hero.CreatureModel).IsAutoControl,
        HealthValue = hero.Health,
        ActivePointsCount = hero.ActivePoints,
        ApBoosted = hero.APBoostToggle,
        SkillInstances = { FightCreatureMessageFactory.Create(hero.LastingSkillsEffects) },
        SlowResistance = hero.SlowResistance,
        CurrentCValue = hero.CurrentCValue,
        DodgeReduce = hero.DodgeReduce,
        ConsecutiveHealDebuff = hero.ConsecutiveHealDebuff,
        HitNumber = hero.HitNumber,
    };

    private static EnrageParamsResponse DescribeEnrage(EnrageParams step) =>
        new((int)step.EffectType, step.Treshold, step.Value, step.AnimationKey);
}
