namespace Cinderlot.Host.Records;

/// <summary>Detects a full disk. SQLite sometimes reports it with the same error code as other failures.</summary>
public static class DiskSpace
{
    // The error codes of each operating system for a full disk and an exhausted disk quota.
    private static readonly int[] ErrorCodes =
    [
        unchecked((int)0x80070070), unchecked((int)0x80070027), // Windows: disk full
        28, 122, // Linux: disk full (also on macOS), quota exceeded
        69, // macOS: quota exceeded
    ];

    public static bool IsExhausted(Exception error) => error is IOException && ErrorCodes.Contains(error.HResult);

    /// <summary>
    /// Whether the disk of this file has less free space than <paramref name="size"/>. Disks without a size limit may report a total size
    /// of 0, for which this returns false.
    /// </summary>
    internal static bool HasLessThan(long size, string file)
    {
        try
        {
            return new DriveInfo(file) is { TotalSize: > 0 } disk && disk.AvailableFreeSpace < size;
        }
        catch (OverflowException)
        {
            return false; // the size of the disk is too large for a long, so it is assumed to have enough space
        }
    }

    /// <summary>
    /// Checks whether the host can write to its folder and, on Windows, open its database files. Returns the error, or null if there is
    /// none. Missing permissions are thrown as an <see cref="UnauthorizedAccessException"/>.
    /// </summary>
    internal static IOException? FindError(string folder)
    {
        string probe = Path.Combine(folder, "room.tmp");
        try
        {
            File.WriteAllBytes(probe, new byte[64 << 10]);

            // On Windows, SQLite reports the same error for a locked file and for missing permissions, so this opens the files to find the
            // cause. Other systems need no such check, and closing a file there would release SQLite's own POSIX locks.
            if (OperatingSystem.IsWindows())
                foreach (string file in Directory.EnumerateFiles(folder, Database.FileName + "*"))
                    File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete).Dispose();
            return null;
        }
        catch (IOException error)
        {
            return error;
        }
        finally
        {
            File.Delete(probe);
        }
    }
}
