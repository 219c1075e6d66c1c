using System.Net;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Queues the calls of connections that use too much CPU time. If there are several cores, one stays free for all other connections. No
/// call is rejected.
/// </summary>
/// <param name="cores">The number of processor cores.</param>
/// <param name="time">The clock that measures the CPU time, or null for the system's clock.</param>
internal sealed class ThrottleQueue(int cores, TimeProvider? time = null) : IThreadPoolWorkItem
{
    // Throttled calls are sorted by their arrival time, plus the recent CPU time of their connection, plus the recent CPU time of their IP
    // address multiplied by this factor. Without the factor, the many calls that an attacker has queued earlier would delay all other
    // players.
    private const int AddressPenalty = 10;

    private readonly int maxRunning = Math.Max(1, cores - 1);
    private readonly Dictionary<IPAddress, AddressWork> addresses = [];
    private readonly SortedSet<AddressWork> waiting = [];
    private int running;

    public TimeProvider Time { get; } = time ?? TimeProvider.System;

    /// <summary>The queue of all connections that are not throttled.</summary>
    public AddressQueue Unthrottled { get; } = new(cores);

    /// <summary>
    /// Queues work of a throttled connection. Work that arrived earlier and work of connections and addresses that have used little CPU
    /// time runs first.
    /// </summary>
    /// <param name="work">A call, the rest of a call after a pause, or data to be read.</param>
    /// <param name="address">The client's IPv4 address, or the network (/64) of its IPv6 address.</param>
    /// <param name="used">The CPU time that the connection has used recently.</param>
    public void Add(IThreadPoolWorkItem work, IPAddress address, TimeSpan used)
    {
        lock (waiting)
        {
            if (!addresses.TryGetValue(address, out AddressWork? entry))
                addresses[address] = entry = new AddressWork(addresses.Count, Time);
            entry.Work.Enqueue(work, Time.GetElapsedTime(0) + used);
            if (entry.Work.Peek() == work) UpdateRank(entry);
            if (running == maxRunning) return;
            running++;
        }
        RequestThread();
    }

    void IThreadPoolWorkItem.Execute()
    {
        AddressWork? next;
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
            UpdateRank(next);
        }

        long began = Time.GetTimestamp();
        work.Execute();
        if (Finish(next, Time.GetElapsedTime(began))) RequestThread();
    }

    /// <summary>Adds the CPU time of finished work to the total of its IP address. Returns whether more work is waiting.</summary>
    private bool Finish(AddressWork entry, TimeSpan used)
    {
        lock (waiting)
        {
            entry.Use.Add(used);
            if (waiting.Count > 0) return true;

            // When no work is left, the addresses are deleted. Otherwise, their number would grow without limit.
            if (--running == 0) addresses.Clear();
            return false;
        }
    }

    private void UpdateRank(AddressWork entry)
    {
        waiting.Remove(entry);
        if (!entry.Work.TryPeek(out _, out TimeSpan rank)) return;

        entry.Rank = rank + AddressPenalty * entry.Use.Total;
        waiting.Add(entry);
    }

    // Queues the next throttled call behind all other work of the thread pool, so that throttled calls do not delay that work.
    private void RequestThread() => ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);

    /// <summary>The queued work of one IP address.</summary>
    private sealed class AddressWork(int number, TimeProvider time) : IComparable<AddressWork>
    {
        public PriorityQueue<IThreadPoolWorkItem, TimeSpan> Work { get; } = new();
        public RecentCpuTime Use { get; } = new(time);
        public TimeSpan Rank { get; set; }

        private int Number => number;

        public int CompareTo(AddressWork? other) => (Rank, number).CompareTo((other!.Rank, other.Number));
    }
}
