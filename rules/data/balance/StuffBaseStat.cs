namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One balance constant as text.</summary>
public sealed class StuffBaseStat : BaseItem
{
    [Indexed]
    public string Group { get; init; } = "";

    public string Key { get; init; } = "";
    public string Value { get; init; } = "";
}
