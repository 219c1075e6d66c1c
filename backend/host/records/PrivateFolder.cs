using Tarnel.Logging;

namespace Cinderlot.Host.Records;

/// <summary>Makes the folder of the records and closes it to the other users of the machine.</summary>
internal static class PrivateFolder
{
    private const UnixFileMode OwnersAlone = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    public static void Create(string folder, ILogger? log = null)
    {
        Directory.CreateDirectory(folder);
        if (OperatingSystem.IsWindows()) return; // there a folder inherits its parent's permissions

        try
        {
            if (File.GetUnixFileMode(folder) != OwnersAlone) File.SetUnixFileMode(folder, OwnersAlone);
        }
        catch (Exception error) when (error is UnauthorizedAccessException or IOException)
        {
            // The folder is another user's, or its file system has no permissions, like that of most memory sticks.
            log?.Warn($"Other users of this machine may be able to read the records in {folder}: {error.Message}");
        }
    }
}
