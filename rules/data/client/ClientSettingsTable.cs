namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One setting of the client.</summary>
public sealed class ClientSettingsTable : BaseItem
{
    public string Key { get; init; } = "";
    public string Value { get; init; } = "";
}
