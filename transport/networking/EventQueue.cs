using System.Diagnostics.CodeAnalysis;

namespace Tarnel.Networking;

/// <summary>Hands events out one at a time and in the order in which they were added, whichever threads they come from.</summary>
internal sealed class EventQueue<TEvent>
{
    private readonly Queue<TEvent> waiting = new();
    private bool isHandling;

    /// <summary>To be called under the lock that decides the order.</summary>
    public void Add(TEvent item)
    {
        lock (waiting)
            waiting.Enqueue(item);
    }

    /// <summary>
    /// No lock may be held: the user's handlers run here, and they may wait for another thread. What is added while one thread
    /// is at it is left to that thread.
    /// </summary>
    /// <param name="handle">Must not throw, or nothing more is ever handled.</param>
    /// <returns>Whether all has been handled; false while another thread is at it.</returns>
    public bool Flush(Action<TEvent> handle)
    {
        for (bool isMyTurn = false; TryTakeNext(isMyTurn, out TEvent? item); isMyTurn = true) handle(item);
        lock (waiting) return !isHandling;
    }

    private bool TryTakeNext(bool isMyTurn, [MaybeNullWhen(false)] out TEvent item)
    {
        lock (waiting)
        {
            item = default;
            if (isHandling && !isMyTurn) return false;

            isHandling = waiting.TryDequeue(out item);
            return isHandling;
        }
    }
}
