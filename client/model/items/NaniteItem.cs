using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Items;

public interface INaniteItem : IStackableItem, IStatsProvider
{
    string GraphicsKey { get; }
    string Group { get; }
}

/// <summary>A nanite, which influences the random stats when the player reforges an item.</summary>
public sealed class NaniteItem(
    ulong id, string key, string group, string graphicsKey, int weight, RarityEnum rarity, IEnumerable<Stat>? stats, int count)
    : StackableItem(id, key, weight, rarity, count), INaniteItem
{
    // Never raised, because the stats of a nanite do not change.
    public event Action<StatType, IReadOnlyStat>? OnStatAdded { add { } remove { } }

    public event Action<StatType, IReadOnlyStat>? OnStatRemoved { add { } remove { } }

    public override InventoryItemEnum EnumType => InventoryItemEnum.Nanite;

    public string GraphicsKey { get; } = graphicsKey;

    public string Group { get; } = group;

    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats { get; } =
        (stats ?? []).ToDictionary(stat => stat.Type, IReadOnlyStat (stat) => stat);
}
