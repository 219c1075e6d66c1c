using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>Finds the storage problem that has caused an exception.</summary>
public static class StorageDiagnosis
{
    // The error codes of each operating system for a write-protected or failing disk.
    private static readonly int[] ErrorCodes =
    [
        unchecked((int)0x80070013), unchecked((int)0x8007045D), // Windows: write-protected, I/O error
        30, 5, // Linux and macOS: read-only file system, I/O error
    ];

    public static StorageProblem Of(Exception? failure) => failure switch
    {
        null => StorageProblem.Unknown,
        HostStartException { Problem: not StorageProblem.Unknown and var known } => known,
        OverwrittenException => StorageProblem.Overwritten,
        SqliteException { SqliteErrorCode: raw.SQLITE_FULL } => StorageProblem.DiskFull,
        SqliteException { SqliteErrorCode: raw.SQLITE_BUSY or raw.SQLITE_LOCKED } => StorageProblem.InUse,
        SqliteException { SqliteErrorCode: raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN or raw.SQLITE_PERM or raw.SQLITE_IOERR } =>
            StorageProblem.NoAccess,
        UnauthorizedAccessException or DiskUnavailableException => StorageProblem.NoAccess,
        IOException when ErrorCodes.Contains(failure.HResult) => StorageProblem.NoAccess,
        IOException when DiskSpace.IsExhausted(failure) => StorageProblem.DiskFull,
        IOException when FolderLock.IsLocked(failure) => StorageProblem.InUse,
        _ => Of(failure.InnerException),
    };
}
