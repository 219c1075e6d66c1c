using Tarnel.Networking;
using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Middleware;

/// <summary>The connection as its middlewares see it.</summary>
public interface IMiddlewareConnection : IRpcConnection
{
    /// <summary>The most that unpacking one message of this peer may give now.</summary>
    int MaxUnpackedMessageSize { get; }

    RawMessage CreateMessage(int length = 0);

    /// <summary>Takes over the message, which has passed the chain and has its place in the order when this returns.</summary>
    Task SendMessageWithMiddlewaresAsync(RawMessage message, DeliveryType deliveryType, int channel);
}
