using System.Diagnostics.CodeAnalysis;

namespace Tarnel.Networking;

/// <summary>Handles events one at a time in the order in which they were added, even if several threads add them.</summary>
internal sealed class EventQueue<TEvent>
{
    private readonly Queue<TEvent> waiting = new();
    private bool isHandling;

    /// <summary>Adds an event. Call this under the lock that determines the order of the events.</summary>
    public void Add(TEvent item)
    {
        lock (waiting)
            waiting.Enqueue(item);
    }

    /// <summary>
    /// Handles all queued events. If another thread is already handling events, that thread also handles the new ones. Do not call this
    /// under a lock, because the handlers may wait for other threads.
    /// </summary>
    /// <param name="handle">Must not throw. Otherwise, no further events would be handled.</param>
    /// <returns>
    /// True if all events have been handled. False if another thread is still handling them, or if a handler has called this method.
    /// </returns>
    public bool Flush(Action<TEvent> handle)
    {
        for (bool continues = false; TryTakeNext(continues, out TEvent? item); continues = true) handle(item);
        lock (waiting) return !isHandling;
    }

    private bool TryTakeNext(bool continues, [MaybeNullWhen(false)] out TEvent item)
    {
        lock (waiting)
        {
            item = default;
            if (isHandling && !continues) return false;

            isHandling = waiting.TryDequeue(out item);
            return isHandling;
        }
    }
}
