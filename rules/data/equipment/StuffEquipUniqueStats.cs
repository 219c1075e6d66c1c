namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A candidate for one affix slot of a piece of unique equipment.</summary>
public sealed class StuffEquipUniqueStats : BaseItem, IAffixSlotTable
{
    [Indexed]
    [RefersTo<StuffEquipUniqueKeys>]
    public string Key { get; init; } = "";

    [DataName("AffixSlot")]
    [RefersTo<EquipmentAffix>]
    public string Affix { get; init; } = "";

    /// <summary>Of the rows with one key and slot number an item gets one.</summary>
    public int SlotNumber { get; init; }
}
