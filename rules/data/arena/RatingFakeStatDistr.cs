namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>Defines how the power of a generated hero of one class is distributed among his stats.</summary>
public sealed class RatingFakeStatDistr : BaseItem
{
    [Unique]
    public string ClassKey { get; init; } = "";

    /// <summary>The share of each stat. All shares together are 1.</summary>
    [DataDictValues("Amount")]
    public IReadOnlyDictionary<StatType, decimal> StatPercents { get; init; } = new Dictionary<StatType, decimal>();
}
