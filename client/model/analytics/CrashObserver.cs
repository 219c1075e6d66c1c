using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Model.Analytics;

public interface ICrashObserver
{
    /// <summary>Ends the program as a fault in any background thread would.</summary>
    void ThrowTestCrash();

    /// <summary>For a crash that somebody has caught. Of all others it hears by itself.</summary>
    void Record(Exception crash);
}

/// <summary>Writes down the failure that ends the program, and reports it once the player is in the game again.</summary>
public sealed class CrashObserver : ICrashObserver, IDisposable
{
    /// <summary>Lies beside the player's data until the report.</summary>
    public const string FileName = "dump";

    private readonly string dumpFile;
    private readonly Logger log;

    /// <param name="log">The game's. A thread that crashes knows of no stage any more.</param>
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

    public void Record(Exception crash)
    {
        Attempt(() => File.WriteAllText(dumpFile, $"{crash}"));
        log.Write(LogType.Log, $"The game has crashed: {crash}"); // as an error it would be reported twice
    }

    public void ThrowTestCrash() => new Thread(() => throw new InvalidOperationException("A crash was ordered to test its report")).Start();

    public void Dispose() => AppDomain.CurrentDomain.UnhandledException -= WriteDump;

    private void WriteDump(object sender, UnhandledExceptionEventArgs crash) => Record((Exception)crash.ExceptionObject);

    private void ReportLastCrash()
    {
        if (!File.Exists(dumpFile)) return;

        string dump = "";
        Attempt(() => dump = File.ReadAllText(dumpFile));

        // One that cannot be read is not tried again.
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
            log.Write(LogType.Error, $"The report of a crash is lost: {failure.Message}");
        }
    }
}

/// <summary>The program has ended with this failure the last time.</summary>
public sealed class CrashException(string dump) : Exception(dump);
