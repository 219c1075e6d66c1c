using Tarnel.Logging;

namespace Brassfold.Common.Model.Logging;

/// <summary>A log that keeps how it began and what came last, and stays small whatever fails for however long.</summary>
public sealed class LogFile : StreamWriter
{
    private const int Part = 2 * 1024 * 1024;

    private readonly HashSet<string> toldTraces = [];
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
        AutoFlush = true; // what waited here while the disk is full would be refused again at the end
    }

    /// <summary>A failure that repeats is told without its stack trace, and one that does so in each frame not each time.</summary>
    public override void WriteLine(string? entry)
    {
        if (BaseStream.Length < Part) endOfBeginning = BaseStream.Length;
        else if (BaseStream.Length > 4 * Part) CutOutMiddle();

        if (entry?.IndexOf("\n   at ", StringComparison.Ordinal) is not (>= 0 and var trace))
        {
            base.WriteLine(entry);
            return;
        }

        // After a minute without any failure, the next ones are written in full again.
        if (clock.GetElapsedTime(lastFailure) > TimeSpan.FromMinutes(1)) toldTraces.Clear();
        lastFailure = clock.GetTimestamp();

        // The message may contain another number each time, so only the stack trace shows whether a failure repeats.
        string stackTrace = entry[trace..];
        if (!toldTraces.Contains(stackTrace) && traces.TryTake())
        {
            base.WriteLine(entry);
            toldTraces.Add(stackTrace);
        }
        else if (repetitions.TryTake())
        {
            if (repetitions.TakeLeftOut() is > 0 and var count) base.WriteLine($"{count} repeated failures were left out");
            base.WriteLine(entry[..trace].TrimEnd());
        }
    }

    private void CutOutMiddle()
    {
        byte[] newest = new byte[2 * Part];
        BaseStream.Seek(-newest.Length, SeekOrigin.End);
        BaseStream.ReadExactly(newest);

        // Whole lines only: half a letter would make the log binary to some programs.
        BaseStream.Position = endOfBeginning;
        BaseStream.Write("What stood here was left out to keep the log small\n"u8);
        BaseStream.Write(newest.AsSpan(Array.IndexOf(newest, (byte)'\n') + 1));
        BaseStream.SetLength(BaseStream.Position);
        toldTraces.Clear(); // the part that was cut out may have contained them
    }
}
