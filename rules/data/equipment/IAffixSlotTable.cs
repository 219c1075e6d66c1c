namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A possible bonus for an affix slot. An item gets one of the rows with the same key and slot number.</summary>
public interface IAffixSlotTable
{
    string Key { get; }
    string Affix { get; }
    int SlotNumber { get; }
}
