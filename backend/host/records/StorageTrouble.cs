namespace Cinderlot.Host.Records;

/// <summary>What keeps the records from being opened or written, so far as somebody at the machine can do something about it.</summary>
public enum StorageTrouble
{
    Unknown,
    DiskFull,

    /// <summary>Another program holds the file, such as a backup.</summary>
    InUse,

    /// <summary>Nobody gave this user the right to write there, or the disk is gone or fails.</summary>
    NoAccess,

    /// <summary>A newer version of the host has written them.</summary>
    TooNew,

    /// <summary>Another host has replaced or changed the records while they were open.</summary>
    Overwritten,
}
