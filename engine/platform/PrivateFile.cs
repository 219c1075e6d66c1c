namespace Cinderlot.Engine.Platform;

/// <summary>Writes small files that hold secrets of the player's.</summary>
public static class PrivateFile
{
    /// <summary>Only the player may read it, and a power cut while it is written leaves the old file whole.</summary>
    public static void Write(string path, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        string fresh = path + ".new";
        using (var file = new FileStream(fresh, options))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }

        FileRetry.Replace(path, fresh);
    }
}
