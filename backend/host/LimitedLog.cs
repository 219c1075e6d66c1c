using Tarnel.Logging;
using Tarnel.Logging.Formatters;
using Tarnel.Logging.Handlers;

namespace Cinderlot.Host;

/// <summary>Limits the rate of warnings and errors, since strangers can cause them: they must not fill the disk.</summary>
internal sealed class LimitedLog(int kilobytesPerMinute) : LoggingHandlerConsole(new LoggingFormatterDefault())
{
    private readonly Lock counting = new();
    private long minute;
    private long left;
    private int leftOut;

    public override void Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger)
    {
        // What the level lets through below a warning was asked for, and what is critical is rare and always matters.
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
                if (leftOut > 0) Write($"{leftOut} warnings and errors were left out: more than {kilobytesPerMinute} KB a minute");
                (minute, left, leftOut) = (now, kilobytesPerMinute * 1024L, 0);
            }
            left -= line.Length;
            if (left >= 0) return true;

            leftOut++;
            return false;
        }
    }
}
