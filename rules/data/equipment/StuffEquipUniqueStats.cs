namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A possible bonus for one affix slot of a unique item.</summary>
public sealed class StuffEquipUniqueStats : BaseItem, IAffixSlotTable
{
    [Indexed]
    [RefersTo<StuffEquipUniqueKeys>]
    public string Key { get; init; } = "";

    [DataName("AffixSlot")]
    [RefersTo<EquipmentAffix>]
    public string Affix { get; init; } = "";

    /// <summary>The number of the affix slot. For each slot, an item gets one of the rows with the same key and slot number.</summary>
    public int SlotNumber { get; init; }
}
