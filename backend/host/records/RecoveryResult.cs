namespace Cinderlot.Host.Records;

/// <summary>How much of the players' data is available after a recovery.</summary>
public enum RecoveryResult
{
    /// <summary>The operator has replaced the database, for example with a backup.</summary>
    Replaced,

    /// <summary>All players have all of their data.</summary>
    Complete,

    /// <summary>All players have an intact record, but it may be an older one.</summary>
    Outdated,

    /// <summary>Some players start over or have lost their account.</summary>
    Incomplete,
}
