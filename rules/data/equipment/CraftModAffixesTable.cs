namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A candidate for one affix slot of a mod.</summary>
public sealed class CraftModAffixesTable : BaseItem, IAffixSlotTable
{
    [Indexed]
    public string Key { get; init; } = "";

    public string Affix { get; init; } = "";

    /// <summary>Of the rows with one key and slot number an item gets one.</summary>
    public int SlotNumber { get; init; }
}
