namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One setting of the client.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class ClientSettingsTable : BaseItem
{
    public string Key { get; init; } = "";
    public string Value { get; init; } = "";
}
