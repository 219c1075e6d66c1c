namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>Base stats that several monsters share.</summary>
public sealed class StuffMonsterBaseParam : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [DataDictValues("Stat")]
    public IReadOnlyDictionary<StatType, int> Stats { get; init; } = new Dictionary<StatType, int>();
}
