using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Middleware;

/// <summary>The chain of a connection: messages leave through it from first to last and arrive from last to first.</summary>
public sealed class Middlewares : IDisposable
{
    private readonly List<IMiddleware> middlewares = [];
    private volatile int startIndex;
    private volatile bool starting;

    public bool IsStarted => starting && startIndex == middlewares.Count;

    /// <summary>Whether the link that is starting waits for the peer; between two links an arriving message has nowhere to go.</summary>
    public bool AwaitsPeer => starting && middlewares.ElementAtOrDefault(startIndex) is { AwaitsPeer: true };

    public static void CheckToken(CancellationToken cancellationToken)
    {
        if (cancellationToken.IsCancellationRequested) throw new OperationCanceledException("Connection was closed prematurely");
    }

    public void Add(IMiddleware middleware) => middlewares.Add(middleware);

    public async Task Start(CancellationToken cancellationToken)
    {
        starting = true;
        for (startIndex = 0; startIndex < middlewares.Count; startIndex++)
        {
            CheckToken(cancellationToken);
            await middlewares[startIndex].Start(cancellationToken).ConfigureAwait(false);
        }
    }

    /// <summary>The link that is starting takes part already, so that it can let its own exchange through.</summary>
    public RawMessage? ProcessSendMessage(RawMessage rawMessage)
    {
        CheckUsable(rawMessage);
        int last = Math.Min(startIndex, middlewares.Count - 1);

        RawMessage? message = rawMessage;
        for (int i = 0; i <= last && message is not null; i++)
            message = middlewares[i].SendMessage(message);
        return message;
    }

    /// <summary>Null when the message was meant for a link.</summary>
    public RawMessage? ProcessRecvMessage(RawMessage rawMessage)
    {
        CheckUsable(rawMessage);
        int started = startIndex;

        RawMessage? message = rawMessage;
        for (int i = started - 1; i >= 0 && message is not null; i--)
            message = middlewares[i].ReceiveMessage(message);
        if (message is null || started == middlewares.Count) return message;

        using (message) middlewares[started].MiddlewareMessage(message);
        return null;
    }

    public void Dispose()
    {
        foreach (IDisposable link in middlewares.OfType<IDisposable>())
            link.Dispose();
    }

    private void CheckUsable(RawMessage rawMessage)
    {
        if (!starting) throw new InvalidOperationException("Middlewares not started. Please call Start()");
        ArgumentNullException.ThrowIfNull(rawMessage);
    }
}
