using System.Net;
using Tarnel.Networking;
using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc;

/// <summary>The public information about the connection of a session.</summary>
public interface IRpcConnection
{
    long Id { get; }
    object? Tag { get; }
    IConnectionStatistics Statistics { get; }
    bool IsClientConnection { get; }
    bool Connected { get; }
    EndPoint? RemoteEndpoint { get; }
}

/// <summary>The methods of a connection that its sessions use.</summary>
public interface IRpcConnectionInternal : IRpcConnection
{
    RpcMessage CreateRpcMessage();
    RpcMessage CreateRpcMessage(int length);

    /// <summary>Sends a message. The task completes when the message was passed to the transport.</summary>
    Task SendMessage(RpcMessage message, DeliveryType deliveryType, int channel);

    void Close();
}
