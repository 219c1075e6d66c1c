using Tarnel.Networking;
using Tarnel.Networking.Messages;
using Tarnel.Rpc.Middleware;

namespace Tarnel.Rpc.Net;

/// <summary>A connection as its RPC half needs it, whatever the transport.</summary>
internal interface ISessionCarrier : IRpcConnectionInternal, IMiddlewareConnection
{
    /// <summary>Cancelled by the close.</summary>
    CancellationToken CancellationToken { get; }

    Exception? ClosingException { get; }

    /// <summary>Sends a message that has passed the middlewares; the caller keeps it until the task ends.</summary>
    Task Transmit(RawMessage message, DeliveryType deliveryType, int channel);

    void Close(Exception error);
}
