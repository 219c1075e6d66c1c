namespace Cinderlot.Host.Records;

/// <summary>
/// Locks a folder with a lock file, so that only one program uses the folder. After a crash, the operating system releases the lock.
/// </summary>
public static class FolderLock
{
    // The error codes of each operating system for a file that another program has locked.
    private static readonly int[] ErrorCodes =
    [
        unchecked((int)0x80070020), unchecked((int)0x80070021), // Windows: the file or a part of it is locked
        11, // Linux: locked
        35, // macOS: locked
    ];

    /// <summary>
    /// Locks a folder by a file with this name. Returns null if another program has locked it. Any other error, such as a full disk, is
    /// thrown.
    /// </summary>
    public static FileStream? TryAcquire(string folder, string name)
    {
        try
        {
            return new FileStream(Path.Combine(folder, name), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (IsLocked(error))
        {
            return null;
        }
    }

    /// <summary>Whether a file could not be opened or read because another program has locked it.</summary>
    internal static bool IsLocked(Exception error) => ErrorCodes.Contains(error.HResult);
}
