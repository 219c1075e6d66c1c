using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Saves the exception that ends the program, and reports it after the next successful start.</summary>
public sealed class CrashObserver : IDisposable
{
    /// <summary>The file in the player's data folder that contains the last crash until it is reported.</summary>
    public const string FileName = "dump";

    private readonly string dumpFile;
    private readonly Logger log;

    /// <param name="log">The game's logger, passed explicitly because a crashing thread has no current stage.</param>
    public CrashObserver(IMainStateMachine places, IDevice device, Logger log)
    {
        dumpFile = Path.Combine(device.PersistentDataPath, FileName);
        this.log = log;
        AppDomain.CurrentDomain.UnhandledException += WriteDump;
        places.OnStateChanged += (_, place, _) =>
        {
            if (place.IsAssignableTo(typeof(ILaunchSuccedState))) ReportLastCrash();
        };
    }

    /// <summary>Records a crash that the caller has caught. Unhandled exceptions are recorded automatically.</summary>
    public void Record(Exception crash)
    {
        Attempt(() => File.WriteAllText(dumpFile, $"{crash}"));
        log.Write(LogType.Log, $"The game has crashed: {crash}"); // not logged as an error, which would be reported a second time
    }

    /// <summary>Ends the program in the same way as an unhandled exception in a background thread.</summary>
    public void ThrowTestCrash() =>
        new Thread(() => throw new InvalidOperationException("This crash was requested to test the crash report")).Start();

    public void Dispose() => AppDomain.CurrentDomain.UnhandledException -= WriteDump;

    private void WriteDump(object sender, UnhandledExceptionEventArgs crash) => Record((Exception)crash.ExceptionObject);

    private void ReportLastCrash()
    {
        if (!File.Exists(dumpFile)) return;

        string dump = "";
        Attempt(() => dump = File.ReadAllText(dumpFile));

        // The crash file is deleted even if it could not be read. Otherwise every start would fail to read it again.
        Attempt(() => File.Delete(dumpFile));
        if (dump == "") return;

        OxmireAnalytics.Report(() => new BehaviourJavaCrash(dump));
        log.Exception(new CrashException(dump));
    }

    private void Attempt(Action work)
    {
        try
        {
            work();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            log.Write(LogType.Error, $"A crash report could not be saved or read: {failure.Message}");
        }
    }
}

/// <summary>Contains the exception that ended an earlier run of the game.</summary>
public sealed class CrashException(string dump) : Exception(dump);
