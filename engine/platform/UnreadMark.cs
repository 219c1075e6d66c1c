namespace Cinderlot.Engine.Platform;

/// <summary>Lies beside a file that could not be read, to tell trouble that passes from damage.</summary>
internal static class UnreadMark
{
    public static string PathBeside(string file) => file + ".unread";

    /// <summary>Whether an earlier start could not read the file either. The first one leaves the mark.</summary>
    /// <remarks>A start of the same minute may have met the same passing trouble, and one of another day an older one.</remarks>
    public static bool IsOld(string file)
    {
        string mark = PathBeside(file);
        try
        {
            TimeSpan age = TimeProvider.System.GetUtcNow() - File.GetLastWriteTimeUtc(mark); // centuries if there is none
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
