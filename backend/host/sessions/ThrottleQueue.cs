using System.Diagnostics;
using System.Net;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Throttles the connections that want much of the cores: here their calls wait. One core is left to everybody else, and nothing is refused.
/// </summary>
internal sealed class ThrottleQueue(int cores) : IThreadPoolWorkItem
{
    // Seconds that an address waits behind others for each that it has had more of the cores than they. With one alone, 250 connections that
    // strike together would hold up another crowd for as long as its own logins have taken.
    private const int Deference = 10;

    private readonly int mostAtOnce = Math.Max(1, cores - 1);
    private readonly Dictionary<IPAddress, Neighbours> addresses = [];
    private readonly SortedSet<Neighbours> waiting = [];
    private int running;

    /// <summary>Where everybody else waits.</summary>
    public AddressTurns Turns { get; } = new(cores);

    /// <summary>
    /// Does the work when it is its turn. It lets others go first for as long as its connection and its address have had the cores.
    /// </summary>
    /// <param name="work">A call, or what is left of it after a pause, or something to be read.</param>
    /// <param name="address">Where it comes from.</param>
    /// <param name="used">What its connection has had lately.</param>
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

    /// <returns>Whether others wait.</returns>
    private bool End(Neighbours there, TimeSpan time)
    {
        lock (waiting)
        {
            there.Use.Add(time);
            if (waiting.Count > 0) return true;

            // With nobody in anybody's way, the addresses are forgotten, or they would pile up.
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

    // Behind all others who want one: so the next in this line keeps nobody waiting outside it.
    private void AskForThread() => ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);

    /// <summary>What waits here of one address.</summary>
    private sealed class Neighbours(int number) : IComparable<Neighbours>
    {
        public PriorityQueue<IThreadPoolWorkItem, TimeSpan> Work { get; } = new();
        public RecentUse Use { get; } = new();
        public TimeSpan Rank { get; set; }

        private int Number => number;

        public int CompareTo(Neighbours? other) => (Rank, number).CompareTo((other!.Rank, other.Number));
    }
}
