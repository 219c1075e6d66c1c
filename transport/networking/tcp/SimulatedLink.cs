using Tarnel.Networking.Tcp.Messages;

namespace Tarnel.Networking.Tcp;

/// <summary>Delays the frames of one direction to simulate a slow network. Their order stays the same.</summary>
internal sealed class SimulatedLink(ConnectionSimulation simulation, TimeProvider time)
{
    private readonly Queue<TcpDelayedMessage> delayed = new();
    private bool closed;

    /// <summary>Delays a frame. Returns null if the simulation is closed; the caller then keeps the frame.</summary>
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

    /// <summary>Ends the simulation. Returns the frames that were still delayed.</summary>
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
