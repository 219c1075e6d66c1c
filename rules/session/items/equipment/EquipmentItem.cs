using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// A weapon, a piece of armour or a piece of jewellery. Only its lock can change: reforging creates a new object with the same ID.
/// </summary>
public sealed class EquipmentItem : Item, ILockableItem, IRecyclableItem, IDestroyableItem, IStatsProvider<IReadOnlyStat>
{
    private readonly bool canBeRecycledInitial;
    private readonly bool canBeDestroyedInitial;
    private Dictionary<StatType, IReadOnlyStat>? watchableStats;

    public EquipmentItem(
        ulong id, string key, string type, ImmutableArray<StatValue> stats, RarityEnum rarity, int weight,
        bool isLocked = false, bool canBeRecycled = true, bool canBeDestroyed = true)
        : base(id, key, rarity, weight)
    {
        if (string.IsNullOrEmpty(type)) throw new ArgumentException("Type can't be empty", nameof(type));
        if (stats.IsDefault) throw new ArgumentNullException(nameof(stats));
        foreach (StatValue stat in stats)
        {
            if (!StatFactory.StatsGroup.ContainsKey(stat.Type)) throw new KeyNotFoundException($"No creature has the stat {stat.Type}");
        }

        Type = type;
        StatValues = stats;
        IsLocked = isLocked;
        canBeRecycledInitial = canBeRecycled;
        canBeDestroyedInitial = canBeDestroyed;
    }

    // The stats of an item never change, so these events are never raised.
    public event Action<StatType, IReadOnlyStat>? OnStatAdded { add { } remove { } }

    public event Action<StatType, IReadOnlyStat>? OnStatRemoved { add { } remove { } }

    public override InventoryItemEnum ItemType => InventoryItemEnum.Equipment;

    public required EquipmentSlotEnum Slot { get; init; }

    public string Type { get; }

    public bool IsUnique { get; init; }

    /// <summary>Whether the item is so old that the current tables cannot produce its stats. It keeps these stats unchanged.</summary>
    public bool IsReliquary { get; init; }

    /// <summary>How often the item was reforged. Up to a limit, each reforge raises the minimum result of the next.</summary>
    public int MercyPoints { get; init; }

    /// <summary>The ID of the nanite used for the last reforge, or 0.</summary>
    public int NaniteId { get; init; }

    /// <summary>The blacksmith's level when the item was created or last reforged.</summary>
    public int BSLevel { get; init; }

    public string PerkKey { get; init; } = "None";

    public string GraphicsKey { get; init; } = "";

    public string ReforgeRecipe { get; init; } = "";

    public IReadOnlyList<AffixInfo> Affixes { get; init; } = [];

    public IReadOnlyList<BaseStatRoll> BaseStats { get; init; } = [];

    public ImmutableArray<StatValue> StatValues { get; }

    /// <summary>
    /// The stats as objects that a creature can subscribe to. They are created when they are first needed, because most items stay in the
    /// warehouse.
    /// </summary>
    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats =>
        watchableStats ??= StatValues.ToDictionary(stat => stat.Type, IReadOnlyStat (stat) => StatFactory.Create(stat.Type, stat.Value));

    public bool IsLocked { get; private set; }

    public bool CanBeRecycled => canBeRecycledInitial && !IsLocked;

    public bool CanBeDestroyed => canBeDestroyedInitial && !IsLocked;

    public void Lock() => IsLocked = true;

    public void Unlock() => IsLocked = false;

    public override EquipmentItem Clone()
    {
        // Creatures subscribe to the stat objects, so each copy gets its own.
        var copy = (EquipmentItem)base.Clone();
        copy.watchableStats = null;
        return copy;
    }
}

/// <summary>The equipment that a creature wears, by slot.</summary>
public sealed class EquipmentStatsProvidersHolder : ItemsStatsProvidersHolder<EquipmentItem, IReadOnlyStat>;
