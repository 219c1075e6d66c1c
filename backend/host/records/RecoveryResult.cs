namespace Cinderlot.Host.Records;

/// <summary>How much of the players' data is available after a recovery.</summary>
public enum RecoveryResult
{
    /// <summary>The operator has replaced the database, for example with a backup.</summary>
    Replaced,

    /// <summary>The recovery has restored the newest data of all players.</summary>
    Complete,

    /// <summary>All recovered accounts have an intact record, but some records may be older than the last save.</summary>
    Outdated,

    /// <summary>Some recovered accounts have lost their record, or no account was recovered. The affected players start over.</summary>
    Incomplete,
}
