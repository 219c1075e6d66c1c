namespace Cinderlot.Host.Records;

/// <summary>How much of the players' data is available after a recovery.</summary>
public enum Recovery
{
    /// <summary>The operator has replaced the database, for example with a backup.</summary>
    Replaced,

    /// <summary>All players have all of their data.</summary>
    Whole,

    /// <summary>All players have an intact record, but it may be an older one.</summary>
    Earlier,

    /// <summary>Some players start over or have lost their account.</summary>
    Partial,
}
