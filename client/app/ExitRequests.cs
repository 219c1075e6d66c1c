using System.Runtime.InteropServices;
using Cinderlot.Engine;
using Microsoft.Win32;

namespace Cinderlot.App;

/// <summary>Quits the game on Ctrl+C, when its terminal is closed, and when the player logs off or shuts down.</summary>
/// <remarks>The system may end the program once this is disposed, so that comes after everything has been saved.</remarks>
internal sealed class ExitRequests : IDisposable
{
    private readonly ManualResetEventSlim saved = new();
    private readonly PosixSignalRegistration[] signals;

    public ExitRequests()
    {
        signals =
        [
            PosixSignalRegistration.Create(PosixSignal.SIGINT, Obey),
            PosixSignalRegistration.Create(PosixSignal.SIGHUP, Obey),
            PosixSignalRegistration.Create(PosixSignal.SIGTERM, Obey),
        ];
        if (OperatingSystem.IsWindows()) SystemEvents.SessionEnded += Obey;
    }

    /// <summary>What to quit. Until it is there the system may end the program at once.</summary>
    public Stage? Stage { get; set; }

    public void Dispose()
    {
        saved.Set();
        foreach (PosixSignalRegistration signal in signals) signal.Dispose();
        if (OperatingSystem.IsWindows()) SystemEvents.SessionEnded -= Obey;
    }

    private void Obey(PosixSignalContext request)
    {
        if (Stage is null) return;

        // Who presses Ctrl+C again does not want to wait. A closed terminal and a logout may send several signals by themselves.
        request.Cancel = request.Signal != PosixSignal.SIGINT || !Stage.WantsToQuit;
        Stage.Quit();

        // When its terminal is closed, Windows ends the program as soon as this returns.
        if (request.Signal == PosixSignal.SIGHUP) saved.Wait();
    }

    private void Obey(object sender, SessionEndedEventArgs request)
    {
        if (Stage is null) return;

        Stage.Quit();
        saved.Wait();
    }
}
