using System.ComponentModel;
using System.Diagnostics;

namespace Tarnel.Tests;

/// <summary>Starts the independent peer, which is written in Python.</summary>
internal static class PeerProgram
{
    private static readonly string[] Interpreters = OperatingSystem.IsWindows() ? ["py", "python"] : ["python3"];

    public static Process Start(string script, params IEnumerable<string> arguments)
    {
        foreach (string interpreter in Interpreters)
        {
            try
            {
                string[] line = [Path.Combine(Bytes.PeerFolder, script), .. arguments];
                var start = new ProcessStartInfo(interpreter, line) { RedirectStandardOutput = true, RedirectStandardError = true };
                return Process.Start(start)!;
            }
            catch (Win32Exception) when (interpreter != Interpreters[^1])
            {
                // It may be there under its other name.
            }
        }

        throw new UnreachableException();
    }
}
