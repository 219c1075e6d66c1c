namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An item that guarantees a recruit of its rarity.</summary>
public sealed class TavernContracts : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }

    /// <summary>The key of the looks to choose from, in TavernContractsContent.csv.</summary>
    public string ContentKey { get; init; } = "";

    /// <summary>The coins that recycling gives.</summary>
    [DataName("SalvageMoney")]
    public int SalvageSoft { get; init; }

    [DataName("ArtKey")]
    public string GraphicsKey { get; init; } = "";
}
