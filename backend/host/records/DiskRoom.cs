namespace Cinderlot.Host.Records;

/// <summary>Distinguishes a full disk from other failures, for which SQLite has the same error code.</summary>
public static class DiskRoom
{
    // The disk is full, or the user's quota is used up.
    private static readonly int[] Refusals =
    [
        unchecked((int)0x80070070), unchecked((int)0x80070027), // Windows
        28, 122, // Linux
        69, // macOS
    ];

    public static bool IsMissing(Exception error) => error is IOException && Refusals.Contains(error.HResult);

    /// <summary>
    /// Whether the disk with this file reports less free space. Disks without a limit may report a total size of 0, which does not count.
    /// </summary>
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

            // On Windows, SQLite reports a file that another program has locked like one without permissions, so try that here. Elsewhere
            // it distinguishes them, and would lose its POSIX locks if one of its files were closed here.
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
