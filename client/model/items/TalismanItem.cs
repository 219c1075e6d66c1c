using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Items;

public interface ITalismanItem : ILockableItem, IStatsProvider
{
    string GraphicKey { get; }
    LevelContainer LevelContainer { get; }
    IReadOnlyList<ShowingBonus> ShowingBonuses { get; }
    TalismanGroup TalismanGroup { get; }
}

/// <summary>A talisman, which gains stats and perks when it reaches new levels.</summary>
public sealed class TalismanItem(
    ulong id,
    string key,
    string graphicKey,
    RarityEnum rarity,
    int weight,
    LevelContainer levelContainer,
    IEnumerable<string> perks,
    IEnumerable<Stat> stats,
    bool isLocked,
    IEnumerable<ShowingBonus> showingBonuses,
    TalismanGroup talismanGroup) : Item(id, key, weight, rarity), ITalismanItem
{
    private readonly InterfaceValueDictionary<StatType, Stat, IReadOnlyStat> stats = new(stats.ToDictionary(stat => stat.Type));
    private readonly List<string> perks = [.. perks];
    private readonly ModelItem<bool> locked = new(isLocked);

    public event Action<StatType, IReadOnlyStat>? OnStatAdded;

    // Never raised, because a talisman does not lose stats.
    public event Action<StatType, IReadOnlyStat>? OnStatRemoved { add { } remove { } }

    public override InventoryItemEnum EnumType => InventoryItemEnum.Talisman;

    public string GraphicKey { get; } = graphicKey;

    public LevelContainer LevelContainer { get; } = levelContainer;

    public IReadOnlyList<ShowingBonus> ShowingBonuses { get; } = [.. showingBonuses];

    public TalismanGroup TalismanGroup { get; } = talismanGroup;

    public IReadOnlyList<string> Perks => perks;

    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats => stats;

    public IReadOnlyModelItem<bool> IsLocked => locked;

    public void SetIsLocked(bool isLocked) => locked.Set(isLocked);

    public void AddPerks(IEnumerable<string> newPerks) => perks.AddRange(newPerks);

    public void AddStatBonuses(IEnumerable<Stat> newStats)
    {
        foreach (Stat bonus in newStats)
        {
            if (stats.TryAdd(bonus.Type, bonus)) OnStatAdded?.Invoke(bonus.Type, bonus);
            else stats[bonus.Type].SetValue(stats[bonus.Type].Value.Value + bonus.Value.Value);
        }
    }
}
