namespace Cinderlot.Host.Records;

/// <summary>Keeps other programs out of a folder by a lock file, which the system gives free after a crash.</summary>
public static class FolderLock
{
    // How each system says that another program holds a file.
    private static readonly int[] Refusals =
    [
        unchecked((int)0x80070020), unchecked((int)0x80070021), // Windows, for a whole file and for a part
        11, // Linux
        35, // macOS
    ];

    /// <summary>Null if another program holds the file. Any other trouble, such as a full disk, is thrown as what it is.</summary>
    public static FileStream? TryTake(string folder, string name)
    {
        try
        {
            return new FileStream(Path.Combine(folder, name), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (IsHeld(error))
        {
            return null;
        }
    }

    /// <summary>Whether a file could not be opened because another program has it.</summary>
    internal static bool IsHeld(Exception error) => Refusals.Contains(error.HResult);
}
