using Tarnel.Logging;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

/// <summary>Tells the user of a connection what happened, one thing at a time and in order, whichever threads it happened on.</summary>
internal sealed class Announcer(ILogger logger, Action<UdpRawMessage> deliver)
{
    // Even the shortest message keeps a pooled array.
    private const int OverheadOfMessage = 1024;

    private readonly Queue<News> waiting = new();
    private bool isTelling;
    private long waitingBytes;

    /// <summary>What the user has not taken yet.</summary>
    public long WaitingBytes => Volatile.Read(ref waitingBytes);

    /// <summary>What a message takes in memory.</summary>
    public static int SizeOf(UdpRawMessage message) => message.Message.Length + OverheadOfMessage;

    public void Add(Action happened) => Add(new News(happened, null, 0));

    public void Add(UdpRawMessage message) => Add(new News(null, message, SizeOf(message)));

    /// <summary>
    /// No lock may be held: the user's handlers run here, and they may wait for another thread. What is added while one thread
    /// is at it is left to that thread.
    /// </summary>
    public void Flush()
    {
        for (News? next = TakeNext(told: null); next is { } news; next = TakeNext(told: news))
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
    }

    private void Add(News news)
    {
        lock (waiting)
        {
            waiting.Enqueue(news);
            waitingBytes += news.Size;
        }
    }

    private News? TakeNext(News? told)
    {
        lock (waiting)
        {
            if (told is null && isTelling) return null;

            waitingBytes -= told?.Size ?? 0;
            isTelling = waiting.TryDequeue(out News next);
            return isTelling ? next : null;
        }
    }

    private readonly record struct News(Action? Event, UdpRawMessage? Message, int Size);
}
