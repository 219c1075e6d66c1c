/*
 * Keeps running totals of packets and bytes in four counters and derives the current rates from
 * them. Traffic is added as it happens, while `PollEvents` has to be called regularly: it closes a
 * window at most once per second and stores the increase of each counter as its rate. Without
 * polling, the totals still grow but the rates stay as they are. Derived classes supply the
 * latency and can act on the end of a window in `OnWindowClosed`.
 */
using System.Text;

namespace Tarnel.Networking;

/// <summary>Counts the traffic of one connection, in total and in the last second.</summary>
public abstract class ConnectionStatistics(TimeProvider time) : IConnectionStatistics
{
    private static readonly string[] Units = [" b", " kB", " MB", " GB", " TB", " PB", " EB"];

    private readonly Counter packetsOut = new();
    private readonly Counter packetsIn = new();
    private readonly Counter bytesOut = new();
    private readonly Counter bytesIn = new();
    private long? lastUpdate;

    public int? Latency { get; private protected set; }
    public int? AvgLatency { get; private protected set; }
    public long PacketsOutTotal => packetsOut.Total;
    public long PacketsInTotal => packetsIn.Total;
    public long BytesOutTotal => bytesOut.Total;
    public long BytesInTotal => bytesIn.Total;
    public long PacketsOutSec => packetsOut.LastSecond;
    public long PacketsInSec => packetsIn.LastSecond;
    public long BytesOutSec => bytesOut.LastSecond;
    public long BytesInSec => bytesIn.LastSecond;

    private protected abstract string LatencyText { get; }

    /// <summary>
    /// Divides by 1024 until the value is smaller than that, so 1536 becomes 1.5 kB. Rounding comes
    /// last, so 1048575 gives 1024 kB and not 1 MB. The largest `long` gives 8 EB, so the index
    /// stays within `Units`.
    /// </summary>
    public static string BytesToString(long byteCount)
    {
        double value = byteCount;
        int unit = 0;
        for (; Math.Abs(value) >= 1024; unit++)
            value /= 1024;
        return Math.Round(value, 1) + Units[unit];
    }

    public void BytesIn(int bytes) => bytesIn.Add(bytes);
    public void BytesOut(int bytes) => bytesOut.Add(bytes);
    public void PacketIn() => packetsIn.Add(1);
    public void PacketOut(int packets = 1) => packetsOut.Add(packets);

    /// <summary>
    /// Updates the traffic per second and, for TCP, the latency, if at least one second has passed since the last update.
    /// </summary>
    public void PollEvents()
    {
        long now = time.GetTimestamp();
        // Before the first poll `lastUpdate` is null, which makes the comparison false, so the
        // first call closes a window at once.
        if (now - lastUpdate < time.TimestampFrequency) return;

        lastUpdate = now;
        // This runs before the roll-up, so an override still sees the rates of the previous
        // window.
        OnWindowClosed();
        ForEachCounter(static counter => counter.RollUp());
    }

    public virtual void Reset() => ForEachCounter(static counter => counter.Reset());

    public override string ToString() => ToString(includeTotal: true, includeCurrent: true);

    public string ToString(bool includeTotal, bool includeCurrent)
    {
        var text = new StringBuilder($"Latency: {LatencyText}\n");
        if (includeCurrent)
        {
            text.Append($"PpsOut: {PacketsOutSec}\nPpsIn: {PacketsInSec}\n");
            text.Append($"RateOut: {BytesToString(BytesOutSec)}/s\nRateIn: {BytesToString(BytesInSec)}/s");
        }
        if (includeTotal)
        {
            text.Append($"\nPacketsOut: {PacketsOutTotal}\nPacketsIn: {PacketsInTotal}\n");
            text.Append($"TotalOut: {BytesToString(BytesOutTotal)}\nTotalIn: {BytesToString(BytesInTotal)}");
        }
        return text.ToString();
    }

    private protected virtual void OnWindowClosed()
    {
    }

    /// <summary>
    /// Both the roll-up and the reset use this list. A counter missing here would keep a rate of
    /// zero.
    /// </summary>
    private void ForEachCounter(Action<Counter> action)
    {
        action(packetsOut);
        action(packetsIn);
        action(bytesOut);
        action(bytesIn);
    }

    private sealed class Counter
    {
        private long total;
        private long totalAtRollUp;

        public long Total => Volatile.Read(ref total);
        public long LastSecond { get; private set; }

        /// <summary>
        /// The addition is atomic, so that no amount is lost when several threads add at the same
        /// time.
        /// </summary>
        public void Add(int amount) => Interlocked.Add(ref total, amount);

        public void RollUp()
        {
            // The total is read once, so an amount added during the roll-up counts in the next
            // window. If the total was 500 at the last roll-up and is 800 now, the rate is 300.
            long now = Total;
            LastSecond = now - totalAtRollUp;
            totalAtRollUp = now;
        }

        public void Reset() => total = totalAtRollUp = LastSecond = 0;
    }
}
