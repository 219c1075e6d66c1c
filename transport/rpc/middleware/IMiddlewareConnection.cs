using Tarnel.Networking;
using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Middleware;

/// <summary>The members of a connection that its middlewares use.</summary>
public interface IMiddlewareConnection : IRpcConnection
{
    /// <summary>The current maximum size of a received message after decompression.</summary>
    int MaxUnpackedMessageSize { get; }

    RawMessage CreateMessage(int length = 0);

    /// <summary>
    /// Sends a message and disposes it. When this method returns, the message has passed the middlewares, and its position in the sending
    /// order is fixed.
    /// </summary>
    Task SendMessageWithMiddlewaresAsync(RawMessage message, DeliveryType deliveryType, int channel);
}
