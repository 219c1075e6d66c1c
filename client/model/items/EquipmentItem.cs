using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Items;

public interface IEquipmentItem : ILockableItem, IRecyclableItem, IStatsProvider
{
    bool IsUnique { get; }

    /// <summary>Whether this is an old item whose stats do not match the current tables. It keeps its stats.</summary>
    bool IsReliquary { get; }

    EquipmentSlotEnum Slot { get; }
    string Type { get; }
    string Perk { get; }
    string GraphicsKey { get; }
    string ReforgeRecipe { get; }
    IReadOnlyList<IAffixInfo> Affixes { get; }
}

/// <summary>A weapon, a piece of armour or a piece of jewellery.</summary>
public sealed class EquipmentItem(
    ulong id,
    string key,
    int weight,
    RarityEnum rarity,
    bool isUnique,
    EquipmentSlotEnum slot,
    string type,
    string perk,
    string graphicsKey,
    string reforgeRecipe,
    IEnumerable<Stat> stats,
    bool isLocked,
    bool isReliquary,
    IEnumerable<IAffixInfo> affixes) : Item(id, key, weight, rarity), IEquipmentItem
{
    private readonly Dictionary<StatType, IReadOnlyStat> stats = stats.ToDictionary(stat => stat.Type, IReadOnlyStat (stat) => stat);
    private readonly ModelItem<bool> locked = new(isLocked);

    public event Action<StatType, IReadOnlyStat>? OnStatAdded;

    public event Action<StatType, IReadOnlyStat>? OnStatRemoved;

    public override InventoryItemEnum EnumType => InventoryItemEnum.Equipment;

    public bool IsUnique { get; } = isUnique;

    public bool IsReliquary { get; } = isReliquary;

    public EquipmentSlotEnum Slot { get; } = slot;

    public string Type { get; } = type;

    public string Perk { get; set; } = perk;

    public string GraphicsKey { get; } = graphicsKey;

    public string ReforgeRecipe { get; } = reforgeRecipe;

    public IReadOnlyList<IAffixInfo> Affixes { get; private set; } = [.. affixes];

    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats => stats;

    public IReadOnlyModelItem<bool> IsLocked => locked;

    public IReadOnlyModelItem<bool> CanBeRecycled { get; } = new ModelItem<bool>(true);

    public void SetIsLocked(bool isLocked) => locked.Set(isLocked);

    /// <summary>Replaces the perk and the stats by those of <paramref name="other"/>, which the server has sent for this item.</summary>
    public void UpdateItem(EquipmentItem other)
    {
        IReadOnlyStat[] newStats = [.. other.stats.Values];
        Perk = other.Perk;
        Affixes = other.Affixes;
        foreach ((StatType statType, IReadOnlyStat stat) in stats) OnStatRemoved?.Invoke(statType, stat);
        stats.Clear();

        foreach (IReadOnlyStat stat in newStats)
        {
            stats.Add(stat.Type, stat);
            OnStatAdded?.Invoke(stat.Type, stat);
        }
    }
}
