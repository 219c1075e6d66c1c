namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A row of BaseStats.csv: one balance constant with its value as text.</summary>
public sealed class StuffBaseStat : BaseItem
{
    [Indexed]
    public string Group { get; init; } = "";

    public string Key { get; init; } = "";
    public string Value { get; init; } = "";
}
