namespace Cinderlot.Host.Records;

/// <summary>What became of records that were found damaged, missing or replaced.</summary>
/// <param name="KeptFile">Where they were put aside; null if only their copy was there.</param>
public sealed record Rescue(string? KeptFile, Recovery Recovery)
{
    public override string ToString() => Recovery == Recovery.Replaced
        ? $"The records were replaced by others. What people had until then lies in {KeptFile}"
        : $"The records were {(KeptFile is null ? "missing" : $"damaged and lie in {KeptFile}")}. "
            + $"{(Recovery == Recovery.Partial ? "Not every player has" : "All players have")} a sound record again"
            + (Recovery == Recovery.Whole ? "" : ". Some may lack what was played last");
}
