namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A contract, which players use to get a recruit of a certain rarity.</summary>
public sealed class TavernContracts : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }

    /// <summary>The key of the rows in TavernContractsContent.csv that contain the recruit's possible appearances.</summary>
    public string ContentKey { get; init; } = "";

    /// <summary>The coins that players get for recycling the contract.</summary>
    [DataName("SalvageMoney")]
    public int SalvageSoft { get; init; }

    [DataName("ArtKey")]
    public string GraphicsKey { get; init; } = "";
}
