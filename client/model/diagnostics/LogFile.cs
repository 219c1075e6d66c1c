using Tarnel.Logging;

namespace Brassfold.Common.Model.Logging;

/// <summary>A log file of limited size. Keeps the first and the newest entries, and shortens repeated errors.</summary>
public sealed class LogFile : StreamWriter
{
    private const int Part = 2 * 1024 * 1024;

    private readonly HashSet<string> writtenTraces = [];
    private readonly LineQuota traces;
    private readonly LineQuota repetitions;
    private readonly TimeProvider clock;
    private long lastFailure;
    private long endOfBeginning;

    public LogFile(string path, TimeProvider clock)
        : base(new FileStream(path, FileMode.Create, FileAccess.ReadWrite, FileShare.Read, bufferSize: 0))
    {
        this.clock = clock;
        traces = new LineQuota(perMinute: 60, clock);
        repetitions = new LineQuota(perMinute: 200, clock);
        // Each entry is written to the file immediately. Otherwise, closing the file would throw an exception if the disk is full and
        // some entries are still unwritten.
        AutoFlush = true;
    }

    /// <summary>
    /// Writes an entry. If an error repeats, its stack trace is omitted. If it repeats very often, some repetitions are omitted completely.
    /// </summary>
    public override void WriteLine(string? entry)
    {
        if (BaseStream.Length < Part) endOfBeginning = BaseStream.Length;
        else if (BaseStream.Length > 4 * Part) CutOutMiddle();

        if (entry?.IndexOf("\n   at ", StringComparison.Ordinal) is not (>= 0 and var trace))
        {
            base.WriteLine(entry);
            return;
        }

        // After a minute without any error, the next errors are written in full again, with their stack traces.
        if (clock.GetElapsedTime(lastFailure) > TimeSpan.FromMinutes(1)) writtenTraces.Clear();
        lastFailure = clock.GetTimestamp();

        // The message may contain a different number each time, so repeated errors are recognised by their stack traces.
        string stackTrace = entry[trace..];
        if (!writtenTraces.Contains(stackTrace) && traces.TryTake())
        {
            base.WriteLine(entry);
            writtenTraces.Add(stackTrace);
        }
        else if (repetitions.TryTake())
        {
            if (repetitions.TakeOmittedCount() is > 0 and var count) base.WriteLine($"{count} repeated failures were not logged");
            base.WriteLine(entry[..trace].TrimEnd());
        }
    }

    private void CutOutMiddle()
    {
        byte[] newest = new byte[2 * Part];
        BaseStream.Seek(-newest.Length, SeekOrigin.End);
        BaseStream.ReadExactly(newest);

        // The text after the removed part starts with a whole line. Otherwise it could start in the middle of a character, and some
        // programs would treat the log as a binary file.
        BaseStream.Position = endOfBeginning;
        BaseStream.Write("Lines were removed here to keep the log file small\n"u8);
        BaseStream.Write(newest.AsSpan(Array.IndexOf(newest, (byte)'\n') + 1));
        BaseStream.SetLength(BaseStream.Position);
        writtenTraces.Clear(); // errors that were written in the removed part must be written in full again
    }
}
