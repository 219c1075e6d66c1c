namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The exchange rate of a real currency.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class ConversionRatesMap : BaseItem
{
    public string ISO { get; init; } = "";
    public decimal Rate { get; init; }
}
