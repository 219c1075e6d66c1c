using System.Diagnostics;
using System.Net;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Queues the calls of connections that use too much CPU time. One core stays free for all other connections, and no call is rejected.
/// </summary>
internal sealed class ThrottleQueue(int cores) : IThreadPoolWorkItem
{
    // For each second of CPU time that an address uses, its calls wait this many seconds longer than those of others. With a factor of 1,
    // 250 connections that attack at the same time could delay other players for as long as the logins of those players have taken.
    private const int Deference = 10;

    private readonly int mostAtOnce = Math.Max(1, cores - 1);
    private readonly Dictionary<IPAddress, Neighbours> addresses = [];
    private readonly SortedSet<Neighbours> waiting = [];
    private int running;

    /// <summary>The queue of all connections that are not throttled.</summary>
    public AddressTurns Turns { get; } = new(cores);

    /// <summary>Queues work of a throttled connection. Connections and addresses that have used the least CPU time go first.</summary>
    /// <param name="work">A call, the rest of a call after a pause, or data to be read.</param>
    /// <param name="address">The IP address of the client.</param>
    /// <param name="used">The CPU time that the connection has used recently.</param>
    public void Add(IThreadPoolWorkItem work, IPAddress address, TimeSpan used)
    {
        lock (waiting)
        {
            if (!addresses.TryGetValue(address, out Neighbours? there)) addresses[address] = there = new Neighbours(addresses.Count);
            there.Work.Enqueue(work, Stopwatch.GetElapsedTime(0) + used);
            if (there.Work.Peek() == work) PutInOrder(there);
            if (running == mostAtOnce) return;
            running++;
        }
        AskForThread();
    }

    void IThreadPoolWorkItem.Execute()
    {
        Neighbours? next;
        IThreadPoolWorkItem work;
        lock (waiting)
        {
            next = waiting.Min;
            if (next is null)
            {
                running--;
                return;
            }
            work = next.Work.Dequeue();
            PutInOrder(next);
        }

        long began = Stopwatch.GetTimestamp();
        work.Execute();
        if (End(next, Stopwatch.GetElapsedTime(began))) AskForThread();
    }

    /// <returns>Whether more work is waiting.</returns>
    private bool End(Neighbours there, TimeSpan time)
    {
        lock (waiting)
        {
            there.Use.Add(time);
            if (waiting.Count > 0) return true;

            // When no work is left, the addresses are deleted. Otherwise, their number would grow without limit.
            if (--running == 0) addresses.Clear();
            return false;
        }
    }

    private void PutInOrder(Neighbours there)
    {
        waiting.Remove(there);
        if (!there.Work.TryPeek(out _, out TimeSpan rank)) return;

        there.Rank = rank + Deference * there.Use.Total;
        waiting.Add(there);
    }

    // Queues this behind all other work of the thread pool, so that throttled calls do not delay it.
    private void AskForThread() => ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);

    /// <summary>The queued work of one IP address.</summary>
    private sealed class Neighbours(int number) : IComparable<Neighbours>
    {
        public PriorityQueue<IThreadPoolWorkItem, TimeSpan> Work { get; } = new();
        public RecentUse Use { get; } = new();
        public TimeSpan Rank { get; set; }

        private int Number => number;

        public int CompareTo(Neighbours? other) => (Rank, number).CompareTo((other!.Rank, other.Number));
    }
}
