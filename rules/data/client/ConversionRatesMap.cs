namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The exchange rate of a real currency.</summary>
/// <remarks>The client reads this table itself. The build uses this class to validate the table.</remarks>
[NeedsRows]
public sealed class ConversionRatesMap : BaseItem
{
    [Unique]
    public string ISO { get; init; } = "";

    public decimal Rate { get; init; }
}
