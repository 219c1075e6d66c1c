namespace Cinderlot.Host.Records;

/// <summary>Keeps other programs out of a folder for as long as a file in it is open, which the system closes after a crash.</summary>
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
            // Whoever has it leaves his time in it: one that came out of a backup has that of another.
            return new FileStream(Path.Combine(folder, name), FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (IsHeld(error))
        {
            return null;
        }
    }

    /// <summary>Whether the held file is still the one in its place. Nobody writes to it, so its time tells it from all others.</summary>
    internal static bool IsInPlace(FileStream held) =>
        File.GetLastWriteTimeUtc(held.Name) == File.GetLastWriteTimeUtc(held.SafeFileHandle);

    /// <summary>Whether a file could not be opened because another program has it.</summary>
    internal static bool IsHeld(Exception error) => Refusals.Contains(error.HResult);
}
