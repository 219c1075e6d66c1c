namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One setting of the client.</summary>
/// <remarks>The client reads the table by itself. By this class the build checks what it will find.</remarks>
[NeedsRows]
public sealed class ClientSettingsTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public string Value { get; init; } = "";
}
