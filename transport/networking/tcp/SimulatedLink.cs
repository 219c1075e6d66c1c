using Tarnel.Networking.Tcp.Messages;

namespace Tarnel.Networking.Tcp;

/// <summary>One direction of a slow network: frames come out late, but never in another order.</summary>
internal sealed class SimulatedLink(ConnectionSimulation simulation, TimeProvider time)
{
    private readonly Queue<TcpDelayedMessage> delayed = new();
    private bool closed;

    /// <summary>Null when the link is closed; the frame then stays the caller's.</summary>
    public TcpDelayedMessage? Delay(TcpMessage frame)
    {
        var message = new TcpDelayedMessage(frame, time.GetUtcNow().AddMilliseconds(simulation.GetHalfDelay()));
        lock (delayed)
        {
            if (closed) return null;
            delayed.Enqueue(message);
            return message;
        }
    }

    public TcpDelayedMessage? TakeDue()
    {
        lock (delayed)
            return delayed.TryPeek(out TcpDelayedMessage? next) && next.ReleaseTimestamp <= time.GetUtcNow() ? delayed.Dequeue() : null;
    }

    /// <summary>Returns the frames that were still on their way.</summary>
    public TcpDelayedMessage[] Close()
    {
        lock (delayed)
        {
            closed = true;
            TcpDelayedMessage[] lost = [.. delayed];
            delayed.Clear();
            return lost;
        }
    }
}
