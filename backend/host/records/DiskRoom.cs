namespace Cinderlot.Host.Records;

/// <summary>Tells a full disk from other trouble, for which the database has one name.</summary>
public static class DiskRoom
{
    // The disk is full, or this user has taken all that he may.
    private static readonly int[] Refusals =
    [
        unchecked((int)0x80070070), unchecked((int)0x80070027), // Windows
        28, 122, // Linux
        69, // macOS
    ];

    public static bool IsMissing(Exception error) => error is IOException && Refusals.Contains(error.HResult);

    /// <summary>Whether the disk with this file says that it has less room. One without a limit may say that its size is 0.</summary>
    internal static bool IsShortOf(long size, string file)
    {
        try
        {
            return new DriveInfo(file) is { TotalSize: > 0 } disk && disk.AvailableFreeSpace < size;
        }
        catch (OverflowException)
        {
            return false; // it has more than the number can hold
        }
    }

    /// <summary>Tries what the database needs to open its file. Returns why that failed; null if it did not.</summary>
    internal static IOException? FindTrouble(string folder)
    {
        string probe = Path.Combine(folder, "room.tmp");
        try
        {
            File.WriteAllBytes(probe, new byte[64 << 10]);

            // On Windows the database cannot tell a file that a backup holds from one without rights. Elsewhere it can, and loses its locks
            // when one of its files is closed here.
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
