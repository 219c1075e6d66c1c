namespace Cinderlot.Engine.Platform;

/// <summary>Marks a file that could not be read, so that the next start can distinguish a temporary error from a damaged file.</summary>
internal static class UnreadableFileMarker
{
    public static string PathBeside(string file) => file + ".unread";

    /// <summary>
    /// Returns whether an earlier start also failed to read the file. This is the case if the file's marker is older than a minute. If the
    /// file has no marker yet, creates one.
    /// </summary>
    /// <remarks>
    /// A newer marker does not count, because both errors may have the same temporary cause. A marker that is older than a day is replaced.
    /// </remarks>
    public static bool IsOld(string file)
    {
        string mark = PathBeside(file);
        try
        {
            TimeSpan age = TimeProvider.System.GetUtcNow() - File.GetLastWriteTimeUtc(mark); // Without a file, .NET returns the year 1601
            if (age >= TimeSpan.Zero && age.TotalDays < 1) return age.TotalMinutes > 1;

            File.Create(mark).Dispose();
            return false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
