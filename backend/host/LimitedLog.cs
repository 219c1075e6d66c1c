using Tarnel.Logging;
using Tarnel.Logging.Formatters;
using Tarnel.Logging.Handlers;

namespace Cinderlot.Host;

/// <summary>
/// Limits how many kilobytes of warnings and errors are logged per minute. Otherwise, unauthenticated clients could fill the disk by
/// causing errors.
/// </summary>
internal sealed class LimitedLog(int kilobytesPerMinute) : LoggingHandlerConsole(new LoggingFormatterDefault())
{
    private readonly Lock guard = new();
    private long minute = -1; // not 0, which is the first minute after the computer has started
    private long remaining;
    private int omitted;

    public override void Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger)
    {
        // Only warnings and errors are limited. Critical messages are rare, and less severe messages are logged only if the operator has
        // enabled them.
        if (severity is not (LogSeverity.WARNING or LogSeverity.ERROR))
        {
            base.Write(severity, message, meta, logger);
            return;
        }

        string line = Formatter!.Format(severity, message, meta, logger);
        if (TryReserve(line)) Write(line);
    }

    private bool TryReserve(string line)
    {
        lock (guard)
        {
            if (Environment.TickCount64 / 60_000 is var now && now != minute)
            {
                if (omitted > 0)
                    Write($"{omitted} warnings and errors were omitted, because --log-size allows {kilobytesPerMinute} KB per minute");
                (minute, remaining, omitted) = (now, kilobytesPerMinute * 1024L, 0);
            }
            remaining -= line.Length;
            if (remaining >= 0) return true;

            omitted++;
            return false;
        }
    }
}
