namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One line of a file of texts: the key, then one cell for each language.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class LocalizationTable : BaseItem
{
    public List<string> Items { get; } = [];
}
