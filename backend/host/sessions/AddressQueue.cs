using System.Collections.Concurrent;
using System.Net;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Queues the calls of connections that are not throttled. Limits how many calls from one IP address run at the same time, so that many
/// calls from one address hardly delay players at other addresses.
/// </summary>
/// <remarks>
/// Most calls of all players pass through this class. It has no single lock, because all these calls would have to wait for it.
/// </remarks>
internal sealed class AddressQueue(int cores)
{
    // Each IP address uses one of 256 lanes. Two addresses rarely share a lane, and an attacker cannot choose one, because the hash is
    // random.
    private readonly Lane[] lanes = [.. Enumerable.Range(0, 256).Select(_ => new Lane(GetMaxRunning(cores)))];

    public void Add(IPAddress address, IThreadPoolWorkItem work) => lanes[(uint)HashCode.Combine(address) % lanes.Length].Add(work);

    // How many calls from one IP address run at the same time. With two to four cores, one core stays free for other addresses. With more
    // cores, calls end so often that other addresses wait only briefly, even if two calls per core are running.
    private static int GetMaxRunning(int cores) => cores > 4 ? 2 * cores : Math.Max(1, cores - 1);

    private sealed class Lane(int maxRunning) : IThreadPoolWorkItem
    {
        private readonly ConcurrentQueue<IThreadPoolWorkItem> queue = new();
        private int running;

        public void Add(IThreadPoolWorkItem work)
        {
            queue.Enqueue(work);
            RequestThread();
        }

        public void Execute()
        {
            if (queue.TryDequeue(out IThreadPoolWorkItem? work)) work.Execute();
            Interlocked.Decrement(ref running);
            RequestThread();
        }

        private void RequestThread()
        {
            // Without this barrier, a call could stay in the queue: the thread that adds the call could still see the maximum number of
            // running calls, while the thread that ends another call could still see an empty queue.
            Interlocked.MemoryBarrier();
            for (int now = running; now < maxRunning && !queue.IsEmpty; now = running)
            {
                if (Interlocked.CompareExchange(ref running, now + 1, now) != now) continue;

                ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
                return;
            }
        }
    }
}
