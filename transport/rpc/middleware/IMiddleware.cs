using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Middleware;

/// <summary>
/// Processes all messages of a connection, for example compresses them. A middleware that returns a different message disposes the original
/// one.
/// </summary>
public interface IMiddleware
{
    /// <summary>Whether the start of the middleware waits for a message from the other side.</summary>
    bool WaitsForPeer { get; }

    Task Start(CancellationToken cancellationToken);

    /// <summary>Handles a message for which the start of the middleware has waited.</summary>
    void MiddlewareMessage(RawMessage message);

    RawMessage? ReceiveMessage(RawMessage message);
    RawMessage? SendMessage(RawMessage message);
}
