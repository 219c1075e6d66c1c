namespace Cinderlot.Host.Records;

/// <summary>What became of records that were found damaged or missing.</summary>
/// <param name="DamagedFile">Where they were put aside; null if there were none, but a copy of them.</param>
/// <param name="IsRestored">Whether every player has a sound record again; otherwise somebody begins anew, or has lost his account.</param>
public sealed record Rescue(string? DamagedFile, bool IsRestored)
{
    public override string ToString() =>
        $"The records were {(DamagedFile is null ? "missing" : $"damaged and lie in {DamagedFile}")}. "
        + $"{(IsRestored ? "All players have" : "Not every player has")} a sound record again";
}
