using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>What keeps the records from being opened or written, so far as somebody at the machine can do something about it.</summary>
public enum StorageTrouble
{
    Unknown,
    DiskFull,

    /// <summary>Another program holds the file, such as a backup.</summary>
    InUse,

    /// <summary>Nobody gave this user the right to write there, or the disk is gone.</summary>
    NoAccess,

    /// <summary>A newer version of the host has written them.</summary>
    TooNew,

    /// <summary>Somebody has written others over them while they were open.</summary>
    Overwritten,
}

/// <summary>Names the trouble behind a failure.</summary>
public static class StorageDiagnosis
{
    private const int ReadOnlyDisk = 30; // Linux and macOS

    public static StorageTrouble Of(Exception? failure) => failure switch
    {
        null => StorageTrouble.Unknown,
        HostStartException { Trouble: not StorageTrouble.Unknown and var known } => known,
        OverwrittenException => StorageTrouble.Overwritten,
        SqliteException { SqliteErrorCode: raw.SQLITE_FULL } => StorageTrouble.DiskFull,
        SqliteException { SqliteErrorCode: raw.SQLITE_BUSY or raw.SQLITE_LOCKED } => StorageTrouble.InUse,
        SqliteException { SqliteErrorCode: raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN or raw.SQLITE_PERM } => StorageTrouble.NoAccess,
        UnauthorizedAccessException or IOException { HResult: ReadOnlyDisk } => StorageTrouble.NoAccess,
        IOException when DiskRoom.IsMissing(failure) => StorageTrouble.DiskFull,
        IOException when FolderLock.IsHeld(failure) => StorageTrouble.InUse,
        _ => Of(failure.InnerException),
    };
}
