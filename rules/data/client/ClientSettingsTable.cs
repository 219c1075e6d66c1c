namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One setting of the client.</summary>
/// <remarks>The client reads this table itself. The build uses this class to validate the table.</remarks>
[NeedsRows]
public sealed class ClientSettingsTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public string Value { get; init; } = "";
}
