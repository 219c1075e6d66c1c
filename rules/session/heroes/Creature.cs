namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A hero or an enemy between battles: who it is, what it wears and what it can do.</summary>
public abstract class Creature : ICreature
{
    private static readonly StatType[] InbornStats =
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
        foreach (StatType type in InbornStats)
            stats.AddStat(type, 0m);
    }

    public ulong Id { get; protected init; }

    /// <summary>The key of its table row; for a hero, that of his class.</summary>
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

    /// <summary>Its own stats, without what it wears.</summary>
    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats => stats.Stats;

    /// <summary>Its stats with what it wears. Summed when first asked for: most heroes sit out most sessions.</summary>
    public ICreatureStatsSum<IReadOnlyStat> CreatureStatsSum => field ??= SumStatsWith(new BuffStatsProvidersHolder());

    /// <summary>Wounds are carried from battle to battle until <see cref="Reset"/>.</summary>
    public decimal Health { get; set; }

    public decimal MaxHealth => CreatureStatsSum.Health.Value;

    public abstract decimal PowerValue { get; }

    public virtual void Reset() => Health = MaxHealth;

    /// <summary>A sum of its own that also counts the buffs of one battle. It follows the creature until it is disposed.</summary>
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
