using Tarnel.Logging;

namespace Cinderlot.Host.Records;

/// <summary>Creates the data folder and, except on Windows, denies access to other users of the computer.</summary>
internal static class PrivateFolder
{
    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    public static void Create(string folder, ILogger? log = null)
    {
        Directory.CreateDirectory(folder);
        if (OperatingSystem.IsWindows()) return; // on Windows, nothing is set, because the folder inherits the permissions of its parent

        try
        {
            if (File.GetUnixFileMode(folder) != OwnerOnly) File.SetUnixFileMode(folder, OwnerOnly);
        }
        catch (Exception error) when (error is UnauthorizedAccessException or IOException)
        {
            // The folder belongs to another user, or its file system does not support permissions, as on most USB sticks.
            log?.Warn($"Other users of this machine may be able to read the records in {folder}: {error.Message}");
        }
    }
}
