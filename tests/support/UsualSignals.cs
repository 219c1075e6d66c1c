using System.Diagnostics;

namespace Cinderlot.Tests.Support;

/// <summary>
/// Starts .NET programs that hear of a closed terminal and of Ctrl+C. Whoever runs the tests in the background may have both ignored, and a
/// program takes that over from whatever starts it.
/// </summary>
public static class UsualSignals
{
    private const string Script = """
        import os, signal, sys
        for usual in (signal.SIGHUP, signal.SIGINT): signal.signal(usual, signal.SIG_DFL)
        os.execvp("dotnet", sys.argv)
        """;

    /// <param name="arguments">The program and what it is told.</param>
    public static ProcessStartInfo For(string[] arguments) =>
        OperatingSystem.IsWindows() ? new("dotnet", arguments) : new("python3", ["-c", Script, .. arguments]);
}
