namespace Cinderlot.Host.Records;

/// <summary>A storage problem that the user can solve.</summary>
public enum StorageProblem
{
    Unknown,
    DiskFull,

    /// <summary>Another program, such as a backup, has locked the file.</summary>
    InUse,

    /// <summary>The user has no write permission, or the disk is disconnected or fails.</summary>
    NoAccess,

    /// <summary>The records were written by a newer version of the host.</summary>
    TooNew,

    /// <summary>Another host or the operator has replaced or changed the records while this host was using them.</summary>
    Overwritten,
}
