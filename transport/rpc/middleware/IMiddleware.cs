using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Middleware;

/// <summary>One link of the chain between frames and calls; a link that returns another message disposes the one it was given.</summary>
public interface IMiddleware
{
    /// <summary>True while its start waits for a message of the peer.</summary>
    bool AwaitsPeer { get; }

    Task Start(CancellationToken cancellationToken);

    /// <summary>Takes the message that its start was waiting for.</summary>
    void MiddlewareMessage(RawMessage message);

    RawMessage? ReceiveMessage(RawMessage message);
    RawMessage? SendMessage(RawMessage message);
}
