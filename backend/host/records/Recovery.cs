namespace Cinderlot.Host.Records;

/// <summary>What the players have after a start or a repair.</summary>
public enum Recovery
{
    /// <summary>Other records, which somebody has put in the place of theirs.</summary>
    Replaced,

    /// <summary>All that they had.</summary>
    Whole,

    /// <summary>A sound record each, but it may be an earlier one.</summary>
    Earlier,

    /// <summary>Somebody begins anew, or has lost his account.</summary>
    Partial,
}
