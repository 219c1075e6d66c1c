namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A candidate for an affix slot. Of the rows with one key and slot number an item gets one.</summary>
public interface IAffixSlotTable
{
    string Key { get; }
    string Affix { get; }
    int SlotNumber { get; }
}
