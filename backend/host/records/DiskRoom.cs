namespace Cinderlot.Host.Records;

/// <summary>Tells a full disk from other trouble, which the database calls all the same.</summary>
public static class DiskRoom
{
    // Without room, or without any that this user may still take.
    private static readonly int[] Refusals =
    [
        unchecked((int)0x80070070), unchecked((int)0x80070027), // Windows
        28, 122, // Linux
        69, // macOS
    ];

    public static bool IsMissing(Exception error) => error is IOException && Refusals.Contains(error.HResult);

    /// <summary>Whether the disk with this file says that it has less room. One without a limit may say that it has none at all.</summary>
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

            // There the database takes a file that a backup holds for one without rights. Elsewhere it tells them apart, and would lose its
            // locks with the first of its files that is closed here.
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
