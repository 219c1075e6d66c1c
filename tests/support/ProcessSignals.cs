using System.Diagnostics;

namespace Cinderlot.Tests.Support;

public static class ProcessSignals
{
    /// <summary>Tells a program what a closed terminal (HUP), Ctrl+C (INT) or the system's shutdown (TERM) would. Not on Windows.</summary>
    public static void Signal(this Process program, string name)
    {
        // The shell has the command built in; as a program of its own it is missing on small systems.
        using Process shell = Process.Start("sh", ["-c", $"kill -{name} {program.Id}"]);
        shell.WaitForExit();
    }
}
