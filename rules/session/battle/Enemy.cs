namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Whom the heroes fight: a monster, an invented arena opponent or another player's published hero.</summary>
public sealed class Enemy : Creature, IEnemyCreature
{
    /// <summary>A monster, in the player's variant of the balance.</summary>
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

    /// <summary>An invented arena opponent, who follows the default tactic of his class.</summary>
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

    /// <summary>An arena opponent as he was published or saved.</summary>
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
        LightItems.Dress(this, save.Items, stuff);

        Tactic = [.. Tactics.Read(save.Cells).Where(cell => Tactics.IsPlayable(cell, this))];
        AiContainer = InitAI(Tactic.Count > 0 ? Tactic : Tactics.OfClass(Class, stuff));
        Reset();
    }

    public IAICellsContainer AiContainer { get; }

    /// <summary>The rules that a player wrote for his hero; empty for whoever follows his class.</summary>
    public IReadOnlyList<CellBehavior> Tactic { get; } = [];

    public bool IsBoss { get; }

    /// <summary>True in the arena, false for a monster.</summary>
    public bool IsHero { get; }

    /// <summary>0 for a monster.</summary>
    public override decimal PowerValue { get; }

    /// <summary>Empty in the arena.</summary>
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
