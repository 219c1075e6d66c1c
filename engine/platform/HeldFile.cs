using System.Diagnostics;

namespace Cinderlot;

/// <summary>Waits for files that another program holds. On Windows a virus scanner or a backup does so with new ones, for a moment.</summary>
internal static class HeldFile
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    /// <summary>Moves, replaces or deletes something, as soon as it can be done.</summary>
    public static void Change(Action change)
    {
        var watch = Stopwatch.StartNew();
        while (!TryChange(change, isLast: !OperatingSystem.IsWindows() || watch.Elapsed > Patience)) Thread.Sleep(50);
    }

    private static bool TryChange(Action change, bool isLast)
    {
        try
        {
            change();
            return true;
        }
        catch (Exception held) when (!isLast && held is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
