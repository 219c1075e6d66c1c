using Tarnel.Logging;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

/// <summary>Tells the user of a connection what happened, one thing at a time and in order, whichever threads it happened on.</summary>
internal sealed class UdpEventQueue(ILogger logger, Action<UdpRawMessage> deliver)
{
    // Even the shortest message keeps a pooled array.
    private const int OverheadOfMessage = 1024;

    private readonly EventQueue<News> queue = new();
    private long waitingBytes;

    /// <summary>The messages that the user has not handled yet.</summary>
    public long WaitingBytes => Volatile.Read(ref waitingBytes);

    /// <summary>What a message takes in memory.</summary>
    public static int SizeOf(UdpRawMessage message) => message.Message.Length + OverheadOfMessage;

    public void Add(Action happened) => queue.Add(new News(happened, null));

    public void Add(UdpRawMessage message)
    {
        Interlocked.Add(ref waitingBytes, SizeOf(message));
        queue.Add(new News(null, message));
    }

    /// <summary>To be called when a message was handled, which may be long after it was told.</summary>
    public void Forget(int size) => Interlocked.Add(ref waitingBytes, -size);

    /// <summary>No lock may be held, since the user's handlers run here.</summary>
    /// <returns>False while another thread still tells him.</returns>
    public bool Flush() => queue.Flush(Tell);

    private void Tell(News news)
    {
        try
        {
            if (news.Message is { } message) deliver(message);
            else news.Event!();
        }
        catch (Exception error)
        {
            // One that fails must not silence all that follow.
            logger.Error($"Unhandled exception in an event: {error}");
        }
    }

    private readonly record struct News(Action? Event, UdpRawMessage? Message);
}
