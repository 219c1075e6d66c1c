namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One of the looks that a contract can yield.</summary>
public sealed class TavernContractsContentMap : BaseItem
{
    [Indexed]
    public string Key { get; init; } = "";

    public string AppearanceKey { get; init; } = "";
    public int Weight { get; init; }
}
