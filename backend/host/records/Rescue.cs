namespace Cinderlot.Host.Records;

/// <summary>The result of a recovery of damaged, missing or replaced database files.</summary>
/// <param name="KeptFile">The new name of the damaged or replaced file, or null if only the copy existed.</param>
public sealed record Rescue(string? KeptFile, Recovery Recovery)
{
    public override string ToString() => Recovery == Recovery.Replaced
        ? $"The records were replaced. The previous ones are in {KeptFile}"
        : $"The records were {(KeptFile is null ? "missing" : $"damaged and moved to {KeptFile}")}. "
            + $"{(Recovery == Recovery.Partial ? "Not all players could be recovered" : "All players were recovered")}"
            + (Recovery == Recovery.Whole ? "" : ". Some may have lost their latest progress");
}
