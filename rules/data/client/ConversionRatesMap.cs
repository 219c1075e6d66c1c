namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The exchange rate of a real currency.</summary>
/// <remarks>The client reads the table by itself. By this class the build checks what it will find.</remarks>
[NeedsRows]
public sealed class ConversionRatesMap : BaseItem
{
    [Unique]
    public string ISO { get; init; } = "";

    public decimal Rate { get; init; }
}
