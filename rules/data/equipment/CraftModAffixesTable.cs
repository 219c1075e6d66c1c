namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A possible bonus for one affix slot of a mod.</summary>
public sealed class CraftModAffixesTable : BaseItem, IAffixSlotTable
{
    [Indexed]
    public string Key { get; init; } = "";

    public string Affix { get; init; } = "";

    /// <summary>The number of the affix slot. For each slot, an item gets one of the rows with the same key and slot number.</summary>
    public int SlotNumber { get; init; }
}
