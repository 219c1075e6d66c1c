using System.Diagnostics;

namespace Cinderlot.Tests.Support;

/// <summary>
/// Starts .NET programs that react to a closed terminal and to Ctrl+C. If tests run in the background, these signals may be ignored, and
/// child processes would inherit this setting.
/// </summary>
public static class UsualSignals
{
    private const string Restore = "--default-signal=HUP,INT";

    // Some systems have an env command without this option. There, a few tests only work in the foreground.
    private static readonly Lazy<bool> CanRestore = new(() =>
    {
        if (OperatingSystem.IsWindows()) return false;
        using Process test = Process.Start(new ProcessStartInfo("env", [Restore, "true"]) { RedirectStandardError = true })!;
        test.WaitForExit();
        return test.ExitCode == 0;
    });

    /// <param name="arguments">The path of the program, followed by its arguments.</param>
    public static ProcessStartInfo For(string[] arguments) =>
        CanRestore.Value ? new("env", [Restore, "dotnet", .. arguments]) : new("dotnet", arguments);
}
