using Tarnel.Logging;
using Tarnel.Logging.Formatters;
using Tarnel.Logging.Handlers;

namespace Cinderlot.Host;

/// <summary>
/// Limits the size of warnings and errors in the log. Unauthenticated clients can cause them and could otherwise fill the disk.
/// </summary>
internal sealed class LimitedLog(int kilobytesPerMinute) : LoggingHandlerConsole(new LoggingFormatterDefault())
{
    private readonly Lock counting = new();
    private long minute;
    private long left;
    private int leftOut;

    public override void Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger)
    {
        // Other messages are not limited: the operator has requested the less severe ones with the log level, and critical ones are rare.
        if (severity is not (LogSeverity.WARNING or LogSeverity.ERROR))
        {
            base.Write(severity, message, meta, logger);
            return;
        }

        string line = Formatter!.Format(severity, message, meta, logger);
        if (TryTakeRoomFor(line)) Write(line);
    }

    private bool TryTakeRoomFor(string line)
    {
        lock (counting)
        {
            if (Environment.TickCount64 / 60_000 is var now && now != minute)
            {
                if (leftOut > 0) Write($"{leftOut} warnings and errors were omitted, as --log-size is {kilobytesPerMinute} KB per minute");
                (minute, left, leftOut) = (now, kilobytesPerMinute * 1024L, 0);
            }
            left -= line.Length;
            if (left >= 0) return true;

            leftOut++;
            return false;
        }
    }
}
