namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A stack of nanites. A nanite changes some stats of the equipment that is reforged with it.</summary>
public sealed class NaniteItem(
    ulong id, string key, string group, string artKey, RarityEnum rarity, int weight, IReadOnlyDictionary<StatType, decimal> stats,
    int count, bool canBeDestroyed)
    : StackableItem(id, key, rarity, weight, count), IStatsProvider<IReadOnlyStat>, IDestroyableItem
{
    // The stats of a nanite never change, so these events are never raised.
    public event Action<StatType, IReadOnlyStat>? OnStatAdded { add { } remove { } }

    public event Action<StatType, IReadOnlyStat>? OnStatRemoved { add { } remove { } }

    public override InventoryItemEnum ItemType => InventoryItemEnum.Nanite;

    public string GraphicKey => artKey;

    public string Group => group;

    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats { get; } =
        stats.ToDictionary(stat => stat.Key, IReadOnlyStat (stat) => new Stat(stat.Key, StatGroup.Nanite, stat.Value));

    public bool CanBeDestroyed => canBeDestroyed;
}
