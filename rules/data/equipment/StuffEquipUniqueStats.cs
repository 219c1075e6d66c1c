namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A candidate for one affix slot of a piece of unique equipment.</summary>
public sealed class StuffEquipUniqueStats : BaseItem, IAffixSlotTable
{
    [Indexed]
    public string Key { get; init; } = "";

    [DataName("AffixSlot")]
    public string Affix { get; init; } = "";

    public int SlotNumber { get; init; }
}
