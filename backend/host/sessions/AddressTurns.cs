using System.Collections.Concurrent;
using System.Net;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Queues the calls of whoever is not throttled. Only some of one address run at once, so a crowd that calls at the same moment keeps
/// its own people waiting.
/// </summary>
/// <remarks>Every call of every player passes here, so there is no lock that they would all need.</remarks>
internal sealed class AddressTurns(int cores)
{
    // Two addresses seldom share one, and no stranger can choose with whom he does.
    private readonly Lane[] lanes = [.. Enumerable.Range(0, 256).Select(_ => new Lane(MostAtOnce(cores)))];

    public void Add(IPAddress address, IThreadPoolWorkItem work) => lanes[(uint)HashCode.Combine(address) % lanes.Length].Add(work);

    // A small machine leaves one core to all others. On a large one calls end so often that two for each core are no long wait.
    private static int MostAtOnce(int cores) => cores > 4 ? 2 * cores : Math.Max(1, cores - 1);

    private sealed class Lane(int mostAtOnce) : IThreadPoolWorkItem
    {
        private readonly ConcurrentQueue<IThreadPoolWorkItem> waiting = new();
        private int running;

        public void Add(IThreadPoolWorkItem work)
        {
            waiting.Enqueue(work);
            AskForThread();
        }

        public void Execute()
        {
            if (waiting.TryDequeue(out IThreadPoolWorkItem? work)) work.Execute();
            Interlocked.Decrement(ref running);
            AskForThread();
        }

        private void AskForThread()
        {
            // Or a call could be left waiting: whoever adds it still sees no free place, while whoever frees one still sees no call.
            Interlocked.MemoryBarrier();
            for (int now = running; now < mostAtOnce && !waiting.IsEmpty; now = running)
            {
                if (Interlocked.CompareExchange(ref running, now + 1, now) != now) continue;

                ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
                return;
            }
        }
    }
}
