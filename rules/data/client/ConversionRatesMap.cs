namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The exchange rate of a real currency.</summary>
public sealed class ConversionRatesMap : BaseItem
{
    public string ISO { get; init; } = "";
    public decimal Rate { get; init; }
}
