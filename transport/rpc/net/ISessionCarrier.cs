using Tarnel.Networking;
using Tarnel.Networking.Messages;
using Tarnel.Rpc.Middleware;

namespace Tarnel.Rpc.Net;

/// <summary>The members of a connection that the RPC layer uses, for all transports.</summary>
internal interface ISessionCarrier : IRpcConnectionInternal, IMiddlewareConnection
{
    /// <summary>Cancelled when the connection closes.</summary>
    CancellationToken CancellationToken { get; }

    Exception? ClosingException { get; }

    /// <summary>Sends a message that has passed the middlewares. The caller must not dispose it before the task completes.</summary>
    Task Transmit(RawMessage message, DeliveryType deliveryType, int channel);

    void Close(Exception error);
}
