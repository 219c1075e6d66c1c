using System.Text.Json;
using Brassfold.Common.Model.Logging;
using Cinderlot.Engine.Platform;
using LineQuota = Tarnel.Logging.LineQuota;

namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Saves the newest errors in a file in the player's data folder, one per line. Players can send this file to support.</summary>
public sealed class CrashReports : IDisposable
{
    public const string FileName = "crash_reports.jsonl";

    private const int MaxReports = 101;

    private readonly ExceptionLogHandler errors;
    private readonly IExceptionHandler exceptions;
    private readonly TimeProvider clock;
    private readonly IDevice device;
    private readonly Lock writing = new();

    // Errors that were written recently. They are not written again, because an error that occurs in every frame would replace all others.
    private readonly HashSet<(string, string)> known = [];
    private readonly LineQuota quota; // limits errors whose text is different each time, for example because of a number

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
        // Several threads can log errors at the same time.
        lock (writing)
        {
            if (known.Count == MaxReports) known.Clear();
            if (!known.Contains((condition, stackTrace)) && quota.TryTake()) Append(condition, stackTrace);
        }
    }

    private void Append(string condition, string stackTrace)
    {
        try
        {
            string path = Path.Combine(device.PersistentDataPath, FileName);
            string[] earlier = File.Exists(path) ? File.ReadAllLines(path) : [];
            string report = JsonSerializer.Serialize(new { time = clock.GetUtcNow(), condition, stackTrace });

            // The reports are first written to a new file, so that a full disk does not destroy the earlier ones.
            File.WriteAllLines(path + ".new", earlier.Append(report).TakeLast(MaxReports));
            File.Move(path + ".new", path, overwrite: true);
            known.Add((condition, stackTrace));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Ignored, because the error is also in the log.
        }
    }
}
