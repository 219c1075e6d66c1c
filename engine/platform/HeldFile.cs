using System.Diagnostics;

namespace Cinderlot;

/// <summary>Tries again what a file refuses for a moment. On Windows a virus scanner or a backup briefly holds new ones.</summary>
internal static class HeldFile
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    /// <summary>Moves or replaces something, as soon as that is possible.</summary>
    public static void Change(Action change) => Repeat(
        () =>
        {
            change();
            return true;
        },
        failure => OperatingSystem.IsWindows() && failure is IOException or UnauthorizedAccessException);

    /// <summary>Reads a file, again after a failure that may pass. That it is missing is an answer.</summary>
    public static byte[] Read(string path) => Repeat(
        () => File.ReadAllBytes(path),
        failure => failure is IOException and not (FileNotFoundException or DirectoryNotFoundException) or UnauthorizedAccessException);

    private static T Repeat<T>(Func<T> work, Func<Exception, bool> canPass)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(50))
        {
            try
            {
                return work();
            }
            catch (Exception held) when (canPass(held) && watch.Elapsed < Patience)
            {
                // Then again.
            }
        }
    }
}
