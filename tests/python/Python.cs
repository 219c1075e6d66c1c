using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;

namespace Cinderlot.Tests.Support;

/// <summary>Runs Python for tests that need a program that shares no code with the game.</summary>
internal static class Python
{
    private static readonly string[] Interpreters = OperatingSystem.IsWindows() ? ["py", "python"] : ["python3"];

    private static readonly ConcurrentDictionary<string, string?> Reasons = [];

    public static Process Start(params IEnumerable<string> arguments)
    {
        foreach (string interpreter in Interpreters)
        {
            try
            {
                return Process.Start(new ProcessStartInfo(interpreter, arguments)
                {
                    RedirectStandardInput = true,
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                    // The interpreter may be a shell script, which would print a warning if the machine lacks the configured language.
                    Environment = { ["LC_ALL"] = "C" },
                })!;
            }
            catch (Win32Exception) when (interpreter != Interpreters[^1])
            {
                // Try the other name of the interpreter.
            }
        }

        throw new UnreachableException();
    }

    /// <summary>Returns why a test that needs this module must be skipped, or null if the module is installed.</summary>
    public static string? ReasonToSkip(string module) => Reasons.GetOrAdd(module, static module =>
    {
        try
        {
            using Process process = Start("-c", $"import {module}");
            process.WaitForExit();
            if (process.ExitCode == 0) return null;
        }
        catch (Win32Exception)
        {
            // Python is not installed.
        }

        return $"It needs Python 3 with the module {module}";
    });
}
