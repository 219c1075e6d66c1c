namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// A hero or an enemy with its stats, skills and equipment. During a battle, a separate object contains its action points and lasting
/// effects.
/// </summary>
public abstract class Creature : ICreature
{
    private static readonly StatType[] InitialStats =
    [
        StatType.Strength, StatType.Dexterity, StatType.Endurance, StatType.Technic, StatType.Speed,
        StatType.PhysicalResistance, StatType.ThermicalResistance, StatType.ChemicalResistance, StatType.Evasion,
    ];

    protected readonly IStuff stuff;
    protected readonly StatsBase stats = new();

    private readonly decimal bonusHitChance;

    protected Creature(IStuff stuff, decimal bonusHitChance)
    {
        this.stuff = stuff;
        this.bonusHitChance = bonusHitChance;
        CreatureConstants = new CreatureConstants(stuff.GlobalVariables.Combat);
        foreach (StatType type in InitialStats)
            stats.AddStat(type, 0m);
    }

    public ulong Id { get; protected init; }

    /// <summary>The key of the creature's table row. For a hero, this is the row of his class.</summary>
    public string Key { get; protected set; } = "";

    public string Name { get; protected init; } = "";

    public RarityEnum Rarity { get; protected init; }

    public string AppearanceKey { get; protected init; } = "";

    public string Class { get; protected set; } = "";

    public CharacterRoleEnum Role { get; protected set; }

    public IReadOnlyList<Skill> Skills { get; protected set; } = [];

    public EquipmentStatsProvidersHolder Equipment { get; } = new();

    public TalismanStatsProvidersHolder Talismans { get; } = new();

    public ICreatureConstants CreatureConstants { get; }

    /// <summary>The creature's own stats, without equipment and talismans.</summary>
    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats => stats.Stats;

    /// <summary>The stats including equipment and talismans. They are calculated when they are first needed.</summary>
    public ICreatureStatsSum<IReadOnlyStat> CreatureStatsSum => field ??= SumStatsWith(new BuffStatsProvidersHolder());

    /// <summary>The current health. A hero who survives a battle on the map keeps his damage until he is healed.</summary>
    public decimal Health { get; set; }

    public decimal MaxHealth => CreatureStatsSum.Health.Value;

    public abstract decimal PowerValue { get; }

    public virtual void Reset() => Health = MaxHealth;

    /// <summary>
    /// Calculates the stats including the buffs of one battle. The returned stats follow all changes of the creature until they are
    /// disposed.
    /// </summary>
    public CreatureStatsSum<IStat, IReadOnlyStat> SumStatsWith(BuffStatsProvidersHolder buffs) =>
        new(stats, Equipment, Talismans, buffs, CreatureConstants, StatFactory.Instance, bonusHitChance);

    protected void AddStats(IEnumerable<KeyValuePair<StatType, decimal>> values)
    {
        foreach ((StatType type, decimal value) in values)
            stats.AddStat(type, value);
    }

    protected void AddStats(IEnumerable<KeyValuePair<StatType, int>> values) =>
        AddStats(values.Select(pair => KeyValuePair.Create(pair.Key, (decimal)pair.Value)));

    protected void AddStats(IEnumerable<KeyValuePair<int, Common.V1.DecimalValue>> stored) =>
        AddStats(stored.Select(pair => KeyValuePair.Create((StatType)pair.Key, (decimal)pair.Value)));
}
