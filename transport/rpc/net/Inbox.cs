using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Net;

/// <summary>Hands on the messages of a connection one at a time and in order, holding back those that come before their receiver.</summary>
/// <param name="canDeliver">Once true it must stay so until the next delivery; whoever makes it true calls <see cref="Flush"/>.</param>
/// <param name="deliver">Takes over the message and does not throw.</param>
internal sealed class Inbox(long capacity, Func<bool> canDeliver, Action<RawMessage> deliver)
{
    // Even the shortest message keeps a pooled array.
    private const int OverheadOfMessage = 1024;

    private readonly Queue<RawMessage> held = new();
    private long heldBytes;
    private bool isFlushing;
    private bool closed;

    /// <summary>Takes over the message; fails when the peer has sent more ahead than is kept.</summary>
    public void Add(RawMessage message)
    {
        lock (held)
        {
            if (closed)
            {
                message.Dispose();
                return;
            }

            held.Enqueue(message);
            heldBytes += message.Length + OverheadOfMessage;
            if (heldBytes > capacity && held.Count > 1) throw new InvalidDataException("Too many messages arrived before the session");
        }
        Flush();
    }

    /// <summary>Leaves the work to the thread that is at it already, if there is one: no lock is held during a delivery.</summary>
    public void Flush()
    {
        for (RawMessage? next = TakeNext(isMyTurn: false); next is not null; next = TakeNext(isMyTurn: true))
            deliver(next);
    }

    public void Close()
    {
        lock (held)
        {
            closed = true;
            while (held.TryDequeue(out RawMessage? message))
                message.Dispose();
        }
    }

    private RawMessage? TakeNext(bool isMyTurn)
    {
        lock (held)
        {
            if (isFlushing && !isMyTurn) return null;

            isFlushing = held.Count > 0 && canDeliver();
            if (!isFlushing) return null;

            RawMessage next = held.Dequeue();
            heldBytes -= next.Length + OverheadOfMessage;
            return next;
        }
    }
}
