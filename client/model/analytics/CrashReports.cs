using System.Text.Json;
using Brassfold.Common.Model.Logging;
using Cinderlot.Engine.Platform;
using LineQuota = Tarnel.Logging.LineQuota;

namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Keeps the newest errors in a file beside the player's data, one to a line, where support can ask for them.</summary>
public sealed class CrashReports : IDisposable
{
    public const string FileName = "crash_reports.jsonl";

    private const int MaxReports = 101;

    private readonly ExceptionLogHandler errors;
    private readonly IExceptionHandler exceptions;
    private readonly TimeProvider clock;
    private readonly IDevice device;
    private readonly Lock writing = new();

    // What fails in each frame would write the whole file anew each time, and push everything else out of it.
    private readonly HashSet<(string, string)> known = [];
    private readonly LineQuota quota; // some have another number in their text each time

    public CrashReports(Logger logger, IExceptionHandler exceptions, IDevice device, TimeProvider clock)
    {
        this.exceptions = exceptions;
        this.device = device;
        this.clock = clock;
        quota = new LineQuota(perMinute: 20, clock);
        errors = new ExceptionLogHandler(logger);
        errors.OnLogHandled += Record;
        exceptions.OnExceptionHandled += Record;
    }

    public void Dispose()
    {
        errors.Dispose();
        exceptions.OnExceptionHandled -= Record;
    }

    private void Record(string condition, string stackTrace)
    {
        // A failure is reported on the thread that logs it.
        lock (writing)
        {
            if (known.Count == MaxReports) known.Clear();
            if (known.Contains((condition, stackTrace)) || !quota.TryTake()) return;

            known.Add((condition, stackTrace));
            Append(condition, stackTrace);
        }
    }

    private void Append(string condition, string stackTrace)
    {
        try
        {
            string path = Path.Combine(device.PersistentDataPath, FileName);
            string[] earlier = File.Exists(path) ? File.ReadAllLines(path) : [];
            string report = JsonSerializer.Serialize(new { time = clock.GetUtcNow(), condition, stackTrace });

            // A disk that fills up in the middle must not cost the earlier reports.
            File.WriteAllLines(path + ".new", earlier.Append(report).TakeLast(MaxReports));
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // The error is in the log already; a disk that takes no reports is no second one.
        }
    }
}
