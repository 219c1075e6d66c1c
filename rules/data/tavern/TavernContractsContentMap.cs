namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A possible appearance of the recruit that a contract gives.</summary>
public sealed class TavernContractsContentMap : BaseItem
{
    [Indexed]
    public string Key { get; init; } = "";

    public string AppearanceKey { get; init; } = "";
    public int Weight { get; init; }
}
