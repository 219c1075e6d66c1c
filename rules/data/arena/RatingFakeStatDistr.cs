namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>How the stats of an invented hero of one class are spread.</summary>
public sealed class RatingFakeStatDistr : BaseItem
{
    [Unique]
    public string ClassKey { get; init; } = "";

    /// <summary>The share of his power that goes into each stat. Together they make 1.</summary>
    [DataDictValues("Amount")]
    public IReadOnlyDictionary<StatType, decimal> StatPercents { get; init; } = new Dictionary<StatType, decimal>();
}
