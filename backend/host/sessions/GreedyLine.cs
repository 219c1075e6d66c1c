using System.Diagnostics;
using System.Net;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Where the calls of connections wait that want much of the cores. One core is left to everybody else, and nothing is refused here.
/// </summary>
internal sealed class GreedyLine(int cores) : IThreadPoolWorkItem
{
    private readonly int mostAtOnce = Math.Max(1, cores - 1);
    private readonly PriorityQueue<Call, TimeSpan> waiting = new();
    private readonly Dictionary<IPAddress, RecentUse> addresses = [];
    private int running;

    /// <summary>
    /// Runs a call when it is its turn. It lets others go first for as long as its connection and its address have had the cores.
    /// </summary>
    /// <param name="run">What is to be done with the task.</param>
    /// <param name="task">The call, or what is left of it after a pause.</param>
    /// <param name="address">Where it comes from.</param>
    /// <param name="used">What its connection has had lately.</param>
    public void Add(Action<Task> run, Task task, IPAddress address, TimeSpan used)
    {
        lock (waiting)
        {
            TimeSpan usedThere = addresses.GetValueOrDefault(address)?.Total ?? TimeSpan.Zero;
            waiting.Enqueue(new Call(run, task, address), Stopwatch.GetElapsedTime(0) + used + usedThere);
            if (running == mostAtOnce) return;
            running++;
        }
        AskForThread();
    }

    void IThreadPoolWorkItem.Execute()
    {
        Call next;
        lock (waiting)
        {
            if (!waiting.TryDequeue(out next, out _))
            {
                running--;
                return;
            }
        }

        long began = Stopwatch.GetTimestamp();
        next.Run(next.Task);
        if (End(next.Address, Stopwatch.GetElapsedTime(began))) AskForThread();
    }

    /// <returns>Whether others wait.</returns>
    private bool End(IPAddress address, TimeSpan time)
    {
        lock (waiting)
        {
            if (!addresses.TryGetValue(address, out RecentUse? use)) addresses[address] = use = new RecentUse();
            use.Add(time);
            if (waiting.Count > 0) return true;

            // With nobody in anybody's way, the addresses are forgotten, or they would pile up.
            if (--running == 0) addresses.Clear();
            return false;
        }
    }

    // Behind all others who want one: so the next in this line keeps nobody waiting outside it.
    private void AskForThread() => ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);

    private readonly record struct Call(Action<Task> Run, Task Task, IPAddress Address);
}
