using Tarnel.Logging;

namespace Cinderlot.Host.Records;

/// <summary>Makes the folder of the records and closes it to the other users of the machine.</summary>
internal static class PrivateFolder
{
    private const UnixFileMode OwnersAlone = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    public static void Create(string folder, ILogger? log = null)
    {
        Directory.CreateDirectory(folder);
        if (OperatingSystem.IsWindows()) return; // there a folder has the rights of the one that it lies in, such as the user's own

        try
        {
            if (File.GetUnixFileMode(folder) != OwnersAlone) File.SetUnixFileMode(folder, OwnersAlone);
        }
        catch (Exception error) when (error is UnauthorizedAccessException or IOException)
        {
            // Somebody else's folder, or a disk without such rights, such as a memory stick's.
            log?.Warn($"Other users of this machine may be able to read the records in {folder}: {error.Message}");
        }
    }
}
