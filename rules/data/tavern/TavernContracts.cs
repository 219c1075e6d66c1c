namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An item that guarantees a recruit of its rarity.</summary>
public sealed class TavernContracts : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }
    public string ContentKey { get; init; } = "";

    [DataName("SalvageMoney")]
    public int SalvageSoft { get; init; }

    [DataName("ArtKey")]
    public string GraphicsKey { get; init; } = "";
}
