namespace Cinderlot.Host.Records;

/// <summary>The result of a recovery of damaged, missing or replaced database files.</summary>
/// <param name="QuarantinedFile">The new name of the damaged or replaced file, or null if only the copy existed.</param>
public sealed record RecoveryReport(string? QuarantinedFile, RecoveryResult Result)
{
    public override string ToString() => Result == RecoveryResult.Replaced
        ? $"The records were replaced. The previous ones are in {QuarantinedFile}"
        : $"The records were {(QuarantinedFile is null ? "missing" : $"damaged and moved to {QuarantinedFile}")}. "
            + $"{(Result == RecoveryResult.Incomplete ? "Not all players could be recovered" : "All players were recovered")}"
            + (Result == RecoveryResult.Complete ? "" : ". Some may have lost their latest progress");
}
