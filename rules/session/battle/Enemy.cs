namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>An opponent in a battle: a monster, a generated arena opponent or another player's hero.</summary>
public sealed class Enemy : Creature, IEnemyCreature
{
    /// <summary>Creates a monster with the stats that apply to the player's A/B test groups.</summary>
    public Enemy(IStuff stuff, MonsterParamTable monster, ABTesting abTesting, ulong id, bool isBoss)
        : base(stuff, monster.BonusHitChance)
    {
        StuffMonsterBaseParam body = stuff.Get<StuffMonsterBaseParam>(MonsterSquads.BaseStatsSuffix(abTesting)).Find(monster.Base)
            ?? throw new ArgumentException($"Key {monster.Base} not found in StuffMonsterBaseParam");
        StuffMonsterClass monsterClass = stuff.Get<StuffMonsterClass>().Find(monster.Class)
            ?? throw new KeyNotFoundException($"{monster.Class} key not found in StuffMonsterClass");

        Id = id;
        Key = monster.Key;
        Name = monster.Key;
        Class = monster.Class;
        AppearanceKey = monster.Base;
        Rarity = RarityEnum.None;
        Role = monsterClass.Role;
        Faction = monster.Faction;
        IsBoss = isBoss;
        AddStats(CreateMonsterStats(monster, body));
        Skills = SkillFactory.Create(monsterClass.Skills, stuff);
        AiContainer = InitAI(Tactics.OfClass(Class, stuff));
        Reset();
    }

    /// <summary>Creates a generated arena opponent, which follows the default tactic of its class.</summary>
    public Enemy(
        IStuff stuff,
        ulong id,
        string classKey,
        string name,
        IEnumerable<string> skills,
        IEnumerable<KeyValuePair<StatType, decimal>> stats,
        CharacterRoleEnum role,
        string viewKey,
        RarityEnum rarity,
        decimal power)
        : base(stuff, bonusHitChance: 0)
    {
        Id = id;
        Key = classKey;
        Name = name;
        Class = classKey;
        AppearanceKey = viewKey;
        Rarity = rarity;
        Role = role;
        PowerValue = power;
        IsHero = true;
        AddStats(stats);
        Skills = SkillFactory.Create(skills, stuff);
        AiContainer = InitAI(Tactics.OfClass(Class, stuff));
        Reset();
    }

    /// <summary>Creates an arena opponent from a public profile or from a saved battle.</summary>
    public Enemy(Common.V1.ArenaEnemy save, IStuff stuff)
        : base(stuff, bonusHitChance: 0)
    {
        Id = save.Id;
        Key = save.Key;
        Name = save.Name;
        Class = save.ClassKey;
        AppearanceKey = save.ApperanceKey;
        Rarity = (RarityEnum)save.Rarity;
        Role = (CharacterRoleEnum)save.Role;
        PowerValue = save.Power;
        IsHero = true;
        AddStats(save.Stats);
        Skills = SkillFactory.Create(save.Skills, stuff);
        LightItems.AddItems(this, save.Items, stuff);

        Tactic = [.. Tactics.Read(save.Cells).Where(cell => Tactics.IsPlayable(cell, this))];
        AiContainer = InitAI(Tactic.Count > 0 ? Tactic : Tactics.OfClass(Class, stuff).Where(cell => Tactics.IsPlayable(cell, this)));
        Reset();
    }

    public IAICellsContainer AiContainer { get; }

    /// <summary>The tactic from the public profile or the saved battle. If it is empty, the default tactic of the class applies.</summary>
    public IReadOnlyList<CellBehavior> Tactic { get; } = [];

    public bool IsBoss { get; }

    /// <summary>True for arena opponents, false for monsters.</summary>
    public bool IsHero { get; }

    /// <summary>The power of an arena opponent, or 0 for a monster.</summary>
    public override decimal PowerValue { get; }

    /// <summary>The faction of a monster, or an empty text for an arena opponent.</summary>
    public string Faction { get; } = "";

    private static IEnumerable<KeyValuePair<StatType, decimal>> CreateMonsterStats(MonsterParamTable monster, StuffMonsterBaseParam body)
    {
        foreach ((StatType type, decimal multiplier) in monster.Multipliers)
        {
            if (multiplier < 0) throw new ArgumentOutOfRangeException(paramName: null, $"MonsterFinallParam - {type} less than 0");
            if (multiplier == 0 && type == StatType.Endurance)
                throw new ArgumentOutOfRangeException(paramName: null, $"MonsterFinallParam - {type} equal 0");

            yield return new(type, body.Stats[type] * multiplier);
        }
    }

    private AICellsContainer InitAI(IEnumerable<CellBehavior> behaviors) => AICellsContainer.Create(behaviors, GetSkillByBehaviour);

    private Skill GetSkillByBehaviour(string skillKey) =>
        Skills.FirstOrDefault(skill => skill.Key == skillKey)
        ?? throw new InvalidOperationException($"Enemy {Class} {Name} does not contain skill {skillKey} from behaviour");
}
