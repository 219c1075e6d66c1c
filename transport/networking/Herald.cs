using System.Diagnostics.CodeAnalysis;

namespace Tarnel.Networking;

/// <summary>Tells news one at a time and in the order in which they were added, whichever threads they come from.</summary>
internal sealed class Herald<TNews>
{
    private readonly Queue<TNews> waiting = new();
    private bool isTelling;

    /// <summary>To be called under the lock that decides the order.</summary>
    public void Add(TNews news)
    {
        lock (waiting)
            waiting.Enqueue(news);
    }

    /// <summary>
    /// No lock may be held: the user's handlers run here, and they may wait for another thread. What is added while one thread
    /// is at it is left to that thread.
    /// </summary>
    /// <param name="tell">Must not throw, or nothing more is ever told.</param>
    public void Flush(Action<TNews> tell)
    {
        for (bool isMyTurn = false; TryTakeNext(isMyTurn, out TNews? news); isMyTurn = true) tell(news);
    }

    private bool TryTakeNext(bool isMyTurn, [MaybeNullWhen(false)] out TNews news)
    {
        lock (waiting)
        {
            news = default;
            if (isTelling && !isMyTurn) return false;

            isTelling = waiting.TryDequeue(out news);
            return isTelling;
        }
    }
}
