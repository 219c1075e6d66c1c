using System.Diagnostics;

namespace Cinderlot.Tests.Support;

/// <summary>
/// Starts .NET programs that hear of a closed terminal and of Ctrl+C. Whoever runs the tests in the background may have both ignored, and a
/// program takes that over from whatever starts it.
/// </summary>
public static class UsualSignals
{
    private const string Restore = "--default-signal=HUP,INT";

    // Not every system's env can do it. On the others, a few tests need to run in the foreground.
    private static readonly Lazy<bool> CanRestore = new(() =>
    {
        if (OperatingSystem.IsWindows()) return false;
        using Process trial = Process.Start(new ProcessStartInfo("env", [Restore, "true"]) { RedirectStandardError = true })!;
        trial.WaitForExit();
        return trial.ExitCode == 0;
    });

    /// <param name="arguments">The program and what it is told.</param>
    public static ProcessStartInfo For(string[] arguments) =>
        CanRestore.Value ? new("env", [Restore, "dotnet", .. arguments]) : new("dotnet", arguments);
}
