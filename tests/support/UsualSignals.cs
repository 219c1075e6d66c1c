using System.Diagnostics;

namespace Cinderlot.Tests.Support;

/// <summary>
/// Prepares the start of .NET programs that must react to a closed terminal and to Ctrl+C. If the tests run in the background, they may
/// ignore these signals, and child processes would inherit this setting.
/// </summary>
public static class UsualSignals
{
    private const string Restore = "--default-signal=HUP,INT";

    // Whether the env command can restore the default reaction to the signals. Without this option, a few tests work only in the
    // foreground.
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
