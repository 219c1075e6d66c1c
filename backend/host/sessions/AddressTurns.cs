using System.Collections.Concurrent;
using System.Net;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Gives the threads of the pool to one address after the other. So a crowd that calls at the same moment keeps only its own people waiting.
/// </summary>
/// <remarks>Every call of every player passes here, so there is no lock that all of them would need.</remarks>
internal sealed class AddressTurns : IThreadPoolWorkItem
{
    // Two addresses seldom share one.
    private readonly Lane[] lanes = [.. Enumerable.Range(0, 256).Select(_ => new Lane())];

    // The lanes in which work waits, each once.
    private readonly ConcurrentQueue<Lane> next = new();

    public void Add(IPAddress address, IThreadPoolWorkItem work)
    {
        // No stranger can choose with whom he shares.
        Lane lane = lanes[(uint)HashCode.Combine(address) % lanes.Length];
        lane.Work.Enqueue(work);
        if (Interlocked.Increment(ref lane.Count) == 1) next.Enqueue(lane);
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    void IThreadPoolWorkItem.Execute()
    {
        // For a moment the only lane may be in the hands of another thread.
        Lane? lane;
        for (var wait = new SpinWait(); !next.TryDequeue(out lane);) wait.SpinOnce();

        if (Interlocked.Decrement(ref lane.Count) > 0) next.Enqueue(lane);
        lane.Work.TryDequeue(out IThreadPoolWorkItem? work);
        work!.Execute();
    }

    private sealed class Lane
    {
        public readonly ConcurrentQueue<IThreadPoolWorkItem> Work = new();
        public int Count;
    }
}
