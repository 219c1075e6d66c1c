namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A candidate for one affix slot of a mod.</summary>
public sealed class CraftModAffixesTable : BaseItem, IAffixSlotTable
{
    [Indexed]
    public string Key { get; init; } = "";

    public string Affix { get; init; } = "";
    public int SlotNumber { get; init; }
}
