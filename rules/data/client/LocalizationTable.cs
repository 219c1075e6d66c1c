namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One line of a localization file: the key, followed by a cell for each language.</summary>
/// <remarks>Part of the public API. The game itself does not use this class.</remarks>
public sealed class LocalizationTable : BaseItem
{
    public List<string> Items { get; } = [];
}
