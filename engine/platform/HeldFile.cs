using System.Diagnostics;

namespace Cinderlot;

/// <summary>Waits for files that another program holds. On Windows a virus scanner or a backup briefly does so with new ones.</summary>
internal static class HeldFile
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    /// <summary>Moves or replaces something, as soon as that is possible.</summary>
    public static void Change(Action change)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(50))
        {
            try
            {
                change();
                return;
            }
            catch (Exception held) when (CanPass(held) && watch.Elapsed < Patience)
            {
                // Then again.
            }
        }
    }

    private static bool CanPass(Exception failure) =>
        OperatingSystem.IsWindows() && failure is IOException or UnauthorizedAccessException;
}
