using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>Finds the storage problem that has caused an exception.</summary>
public static class StorageDiagnosis
{
    // The error codes of each operating system for a write-protected or failing disk.
    private static readonly int[] Refusals =
    [
        unchecked((int)0x80070013), unchecked((int)0x8007045D), // Windows
        30, 5, // Linux and macOS
    ];

    public static StorageTrouble Of(Exception? failure) => failure switch
    {
        null => StorageTrouble.Unknown,
        HostStartException { Trouble: not StorageTrouble.Unknown and var known } => known,
        OverwrittenException => StorageTrouble.Overwritten,
        SqliteException { SqliteErrorCode: raw.SQLITE_FULL } => StorageTrouble.DiskFull,
        SqliteException { SqliteErrorCode: raw.SQLITE_BUSY or raw.SQLITE_LOCKED } => StorageTrouble.InUse,
        SqliteException { SqliteErrorCode: raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN or raw.SQLITE_PERM or raw.SQLITE_IOERR } =>
            StorageTrouble.NoAccess,
        UnauthorizedAccessException or DiskAwayException => StorageTrouble.NoAccess,
        IOException when Refusals.Contains(failure.HResult) => StorageTrouble.NoAccess,
        IOException when DiskRoom.IsMissing(failure) => StorageTrouble.DiskFull,
        IOException when FolderLock.IsHeld(failure) => StorageTrouble.InUse,
        _ => Of(failure.InnerException),
    };
}
