namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The base stats that several monsters share. Each of these monsters multiplies them by its own factors.</summary>
public sealed class StuffMonsterBaseParam : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [DataDictValues("Stat")]
    public IReadOnlyDictionary<StatType, int> Stats { get; init; } = new Dictionary<StatType, int>();
}
