using System.Runtime.InteropServices;
using Cinderlot.Engine;
using Microsoft.Win32;

namespace Cinderlot.App;

/// <summary>Quits the game on Ctrl+C, when its terminal is closed, and when the user logs off or shuts down the computer.</summary>
/// <remarks>Dispose this object only after everything has been saved. From that moment, the operating system may end the program.</remarks>
internal sealed class ExitRequests : IDisposable
{
    private readonly ManualResetEventSlim saved = new();
    private readonly PosixSignalRegistration[] signals;

    public ExitRequests()
    {
        signals =
        [
            PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit),
            PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit),
            PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit),
        ];
        if (OperatingSystem.IsWindows()) SystemEvents.SessionEnded += Quit;
    }

    /// <summary>
    /// The running game, which quits properly when a signal arrives. As long as this is null, a signal ends the program immediately.
    /// </summary>
    public Stage? Stage { get; set; }

    public void Dispose()
    {
        saved.Set();
        foreach (PosixSignalRegistration signal in signals) signal.Dispose();
        if (OperatingSystem.IsWindows()) SystemEvents.SessionEnded -= Quit;
    }

    private void Quit(PosixSignalContext request)
    {
        if (Stage is null) return;

        // A second Ctrl+C ends the program immediately. Other signals do not, because a closed terminal or a logout may send several of
        // them.
        request.Cancel = request.Signal != PosixSignal.SIGINT || !Stage.WantsToQuit;
        Stage.Quit();

        // When the terminal is closed, Windows ends the program as soon as this method returns. So wait until everything has been saved.
        if (request.Signal == PosixSignal.SIGHUP) saved.Wait();
    }

    private void Quit(object sender, SessionEndedEventArgs request)
    {
        if (Stage is null) return;

        Stage.Quit();
        saved.Wait();
    }
}
