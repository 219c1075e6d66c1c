namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>An item that improves a hero. Each of its levels gives a stat bonus or a perk.</summary>
public sealed class TalismanItem(
    ulong id, string key, string graphicKey, RarityEnum rarity, int weight, LevelContainer levelContainer, TalismanGroup talismanGroup)
    : Item(id, key, rarity, weight), ILockableItem, IStatsProvider<IReadOnlyStat>
{
    private readonly List<string> perks = [];
    private readonly InterfaceValueDictionary<StatType, IStat, IReadOnlyStat> stats = [];

    public TalismanItem(
        ulong id, string key, string graphicKey, RarityEnum rarity, int weight, LevelContainer levelContainer, IEnumerable<string> perks,
        IReadOnlyDictionary<StatType, decimal> stats, bool isLocked, TalismanGroup talismanGroup)
        : this(id, key, graphicKey, rarity, weight, levelContainer, talismanGroup)
    {
        this.perks.AddRange(perks);
        IsLocked = isLocked;
        foreach ((StatType type, decimal value) in stats)
            AddStatBonus(type, value);
    }

    public event Action<StatType, IReadOnlyStat>? OnStatAdded;

    // A talisman never loses a stat, so this event is never raised.
    public event Action<StatType, IReadOnlyStat>? OnStatRemoved { add { } remove { } }

    public override InventoryItemEnum ItemType => InventoryItemEnum.Talisman;

    public bool IsLocked { get; private set; } = talismanGroup == TalismanGroup.Unique;

    public LevelContainer LevelContainer => levelContainer;

    public string GraphicKey => graphicKey;

    public TalismanGroup TalismanGroup { get; } = talismanGroup;

    public IReadOnlyList<string> Perks => perks;

    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats => stats;

    public void Lock() => IsLocked = true;

    public void Unlock() => IsLocked = false;

    public void AddPerk(string perk) => perks.Add(perk);

    public void AddStatBonus(StatType type, decimal value)
    {
        if (stats.TryGetValue(type, out IStat? held))
        {
            held.Value += value;
            return;
        }

        IStat stat = StatFactory.CreateTalismanStat(type, value);
        stats.Add(type, stat);
        OnStatAdded?.Invoke(type, stat);
    }

    public override TalismanItem Clone() =>
        new(
            Id, Key, GraphicKey, Rarity, Weight, levelContainer: LevelContainer.Clone(), perks,
            stats: Stats.ToDictionary(stat => stat.Key, stat => stat.Value.Value), IsLocked, TalismanGroup);
}

/// <summary>The talismans that a creature wears, by slot.</summary>
public sealed class TalismanStatsProvidersHolder : ItemsStatsProvidersHolder<TalismanItem, IReadOnlyStat>;
