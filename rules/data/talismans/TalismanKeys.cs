namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A talisman, with its rarity, its group and the key of its image.</summary>
public sealed class TalismanKeys : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }
    public string ArtKey { get; init; } = "";
    public TalismanGroup TalismanGroup { get; init; }
}
