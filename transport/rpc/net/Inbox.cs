using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Net;

/// <summary>
/// Passes the messages of a connection on one at a time and in order. Messages that arrive before their receiver exists are queued.
/// </summary>
/// <param name="canDeliver">Whether the next message can be delivered. When this becomes true, call <see cref="Flush"/>.</param>
/// <param name="deliver">Handles and disposes the message. Must not throw.</param>
internal sealed class Inbox(long capacity, Func<bool> canDeliver, Action<RawMessage> deliver)
{
    // The memory that a message needs in addition to its content. Even a short message uses a pooled array.
    private const int OverheadOfMessage = 1024;

    private readonly Queue<RawMessage> queue = new();
    private long queuedBytes;
    private bool isFlushing;
    private bool closed;

    /// <summary>Takes over a message. Throws if the queued messages exceed the capacity, unless there is only one.</summary>
    public void Add(RawMessage message)
    {
        lock (queue)
        {
            if (closed)
            {
                message.Dispose();
                return;
            }

            queue.Enqueue(message);
            queuedBytes += message.Length + OverheadOfMessage;
            if (queuedBytes > capacity && queue.Count > 1) throw new InvalidDataException("Too many messages arrived before the session");
        }
        Flush();
    }

    /// <summary>
    /// Delivers all messages that can be delivered. If another thread is already delivering messages, that thread also delivers the new
    /// ones. No lock is held during a delivery.
    /// </summary>
    public void Flush()
    {
        for (RawMessage? next = TakeNext(continues: false); next is not null; next = TakeNext(continues: true))
            deliver(next);
    }

    public void Close()
    {
        lock (queue)
        {
            closed = true;
            while (queue.TryDequeue(out RawMessage? message))
                message.Dispose();
        }
    }

    private RawMessage? TakeNext(bool continues)
    {
        lock (queue)
        {
            if (isFlushing && !continues) return null;

            isFlushing = queue.Count > 0 && canDeliver();
            if (!isFlushing) return null;

            RawMessage next = queue.Dequeue();
            queuedBytes -= next.Length + OverheadOfMessage;
            return next;
        }
    }
}
