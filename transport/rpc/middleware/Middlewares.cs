using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Middleware;

/// <summary>The middlewares of a connection. Outgoing messages pass them from first to last, incoming ones from last to first.</summary>
public sealed class Middlewares : IDisposable
{
    private readonly List<IMiddleware> middlewares = [];
    private volatile int startIndex;
    private volatile bool starting;

    public bool IsStarted => starting && startIndex == middlewares.Count;

    /// <summary>
    /// Whether the starting middleware waits for a message from the other side. Otherwise, messages that arrive during the start are
    /// queued.
    /// </summary>
    public bool WaitsForPeer => starting && middlewares.ElementAtOrDefault(startIndex) is { WaitsForPeer: true };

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

    /// <summary>Passes an outgoing message through all started middlewares and the one that is starting.</summary>
    public RawMessage? ProcessSendMessage(RawMessage rawMessage)
    {
        CheckUsable(rawMessage);
        int last = Math.Min(startIndex, middlewares.Count - 1);

        RawMessage? message = rawMessage;
        for (int i = 0; i <= last && message is not null; i++)
            message = middlewares[i].SendMessage(message);
        return message;
    }

    /// <summary>Passes an incoming message through the middlewares. Returns null if one of them has handled the message.</summary>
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
        foreach (IDisposable middleware in middlewares.OfType<IDisposable>())
            middleware.Dispose();
    }

    private void CheckUsable(RawMessage rawMessage)
    {
        if (!starting) throw new InvalidOperationException("Middlewares not started. Please call Start()");
        ArgumentNullException.ThrowIfNull(rawMessage);
    }
}
