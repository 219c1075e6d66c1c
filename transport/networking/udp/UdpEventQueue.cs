using Tarnel.Logging;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

/// <summary>Raises the events of a connection one at a time and in order, even if they occur on several threads.</summary>
internal sealed class UdpEventQueue(ILogger logger, Action<UdpRawMessage> deliver)
{
    // The memory that a message needs in addition to its content. Even a short message uses a pooled array.
    private const int OverheadOfMessage = 1024;

    private readonly EventQueue<Entry> queue = new();
    private long waitingBytes;

    /// <summary>The size of the messages that have not been handled yet.</summary>
    public long WaitingBytes => Volatile.Read(ref waitingBytes);

    /// <summary>The memory that a message uses, in bytes.</summary>
    public static int SizeOf(UdpRawMessage message) => message.Message.Length + OverheadOfMessage;

    public void Add(Action raise) => queue.Add(new Entry(raise, null));

    public void Add(UdpRawMessage message)
    {
        Interlocked.Add(ref waitingBytes, SizeOf(message));
        queue.Add(new Entry(null, message));
    }

    /// <summary>
    /// Subtracts a message from <see cref="WaitingBytes"/>. Call this when it was handled, which may be long after its event was raised.
    /// </summary>
    public void OnMessageHandled(int size) => Interlocked.Add(ref waitingBytes, -size);

    /// <summary>Raises all queued events. Do not call this under a lock, because the handlers run here.</summary>
    /// <returns>False if another thread is still raising events, or if an event handler has called this method.</returns>
    public bool Flush() => queue.Flush(Raise);

    private void Raise(Entry entry)
    {
        try
        {
            if (entry.Message is { } message) deliver(message);
            else entry.Event!();
        }
        catch (Exception error)
        {
            // The exception is logged and not thrown, so that the following events are still raised.
            logger.Error($"Unhandled exception in an event: {error}");
        }
    }

    private readonly record struct Entry(Action? Event, UdpRawMessage? Message);
}
