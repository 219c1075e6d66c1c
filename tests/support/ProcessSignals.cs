using System.Diagnostics;

namespace Cinderlot.Tests.Support;

public static class ProcessSignals
{
    /// <summary>Sends the signal of a closed terminal (HUP), Ctrl+C (INT) or a system shutdown (TERM). Not supported on Windows.</summary>
    public static void Signal(this Process program, string name)
    {
        // Uses the shell's built-in command, because small systems have no separate kill program.
        using Process shell = Process.Start("sh", ["-c", $"kill -{name} {program.Id}"]);
        shell.WaitForExit();
    }
}
