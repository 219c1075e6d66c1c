using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Model.Analytics;

public interface ICrashObserver
{
    /// <summary>Ends the program as a fault in any background thread would.</summary>
    void ThrowTestCrash();
}

/// <summary>Writes down the failure that ends the program, and reports it once the player is in the game again.</summary>
public sealed class CrashObserver : ICrashObserver, IDisposable
{
    private readonly IDevice device;

    public CrashObserver(IMainStateMachine places, IDevice device)
    {
        this.device = device;
        AppDomain.CurrentDomain.UnhandledException += WriteDump;
        places.OnStateChanged += (_, place, _) =>
        {
            if (place.IsAssignableTo(typeof(ILaunchSuccedState))) ReportLastCrash();
        };
    }

    /// <summary>For whoever catches what has ended the game. No other handler hears of it then.</summary>
    public static void Record(Exception crash, IDevice device)
    {
        Attempt(() => File.WriteAllText(DumpFile(device), $"{crash}"));
        Log.Info($"The game has crashed: {crash}"); // as an error it would be reported twice
    }

    public void ThrowTestCrash() => new Thread(() => throw new InvalidOperationException("A crash was ordered to test its report")).Start();

    public void Dispose() => AppDomain.CurrentDomain.UnhandledException -= WriteDump;

    private static string DumpFile(IDevice device) => Path.Combine(device.PersistentDataPath, "dump");

    private void WriteDump(object sender, UnhandledExceptionEventArgs crash) => Record((Exception)crash.ExceptionObject, device);

    private void ReportLastCrash()
    {
        string dumpFile = DumpFile(device);
        if (!File.Exists(dumpFile)) return;

        string dump = "";
        Attempt(() => dump = File.ReadAllText(dumpFile));

        // One that cannot be read is not tried again.
        Attempt(() => File.Delete(dumpFile));
        if (dump == "") return;

        OxmireAnalytics.Report(() => new BehaviourJavaCrash(dump));
        Log.Exception(new CrashException(dump));
    }

    private static void Attempt(Action work)
    {
        try
        {
            work();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The report of a crash is lost: {failure.Message}");
        }
    }
}

/// <summary>The program has ended with this failure the last time.</summary>
public sealed class CrashException(string dump) : Exception(dump);
