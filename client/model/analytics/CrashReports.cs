using System.Text.Json;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Keeps the newest errors in a file beside the player's data, one to a line, where support can ask for them.</summary>
public sealed class CrashReports : IDisposable
{
    public const string FileName = "crash_reports.jsonl";

    private const int MaxReports = 101;

    private readonly Logger logger;
    private readonly TimeProvider clock;
    private readonly IDevice device;

    public CrashReports(Logger logger, IDevice device, TimeProvider clock)
    {
        (this.logger, this.device, this.clock) = (logger, device, clock);
        logger.Received += Record;
    }

    public void Dispose() => logger.Received -= Record;

    private void Record(string condition, string stackTrace, LogType type)
    {
        bool isLostConnection = condition.Contains("ExecutionInterruptException") && condition.Contains("[Suppressed]");
        if (type is not (LogType.Error or LogType.Exception) || isLostConnection) return;

        try
        {
            string path = Path.Combine(device.PersistentDataPath, FileName);
            string[] earlier = File.Exists(path) ? File.ReadAllLines(path) : [];
            string report = JsonSerializer.Serialize(new { time = clock.GetUtcNow(), condition, stackTrace });
            File.WriteAllLines(path, earlier.Append(report).TakeLast(MaxReports));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // The error is in the log already; a disk that takes no reports is no second one.
        }
    }
}
