using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;

namespace Cinderlot.Tests.Support;

/// <summary>Runs Python for tests that need another program, which shares no code with ours.</summary>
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
                    // It may be a shell script, which would complain of a language that the machine lacks.
                    Environment = { ["LC_ALL"] = "C" },
                })!;
            }
            catch (Win32Exception) when (interpreter != Interpreters[^1])
            {
                // It may be there under its other name.
            }
        }

        throw new UnreachableException();
    }

    /// <summary>Why a test that needs this module must be skipped; null if it is there.</summary>
    public static string? ReasonToSkip(string module) => Reasons.GetOrAdd(module, static module =>
    {
        try
        {
            using Process trial = Start("-c", $"import {module}");
            trial.WaitForExit();
            if (trial.ExitCode == 0) return null;
        }
        catch (Win32Exception)
        {
            // There is none at all.
        }

        return $"It needs Python 3 with the module {module}";
    });
}
