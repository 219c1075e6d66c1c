namespace Cinderlot.Engine.Platform;

/// <summary>Writes small files that contain secrets of the player.</summary>
public static class PrivateFile
{
    /// <summary>
    /// Writes a file that only the player's user account can read. On Windows, the access rights of the folder apply instead. If the power
    /// fails in the meantime, the old file is kept completely.
    /// </summary>
    public static void Write(string path, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        string newFile = path + ".new";
        using (var file = new FileStream(newFile, options))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }

        FileRetry.Replace(path, newFile);
    }
}
