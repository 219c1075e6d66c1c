namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>How the stats of an invented hero of one class are spread.</summary>
public sealed class RatingFakeStatDistr : BaseItem
{
    [Unique]
    public string ClassKey { get; init; } = "";

    [DataDictValues("Amount")]
    public IReadOnlyDictionary<StatType, decimal> StatPercents { get; init; } = new Dictionary<StatType, decimal>();
}
