using System.Net;

namespace Tarnel.Networking.Udp.Events;

/// <summary>The status of a connection has changed.</summary>
public sealed class ConnectionStatusChangedEventArgs(UdpConnectionStatus status, UdpConnection connection)
{
    public UdpConnectionStatus Status => status;
    public UdpConnection Connection => connection;
}

/// <summary>A connection has opened and can send.</summary>
public sealed class ConnectionOpenedEventArgs(UdpConnection connection)
{
    public UdpConnection Connection { get; } = connection ?? throw new ArgumentNullException(nameof(connection));
}

/// <summary>A connection that had opened has ended.</summary>
public sealed class ConnectionClosedEventArgs(UdpConnection connection, DisconnectReason reason)
{
    public UdpConnection Connection => connection;
    public DisconnectReason Reason => reason;
}

/// <summary>The status of a client has changed.</summary>
public sealed class ClientStatusChangedEventArgs(UdpClientStatus status, UdpClient client)
{
    public UdpClientStatus Status => status;
    public UdpClient Client => client;
}

/// <summary>A client requests a connection to a server.</summary>
public sealed class OnAcceptConnectionEventArgs(IPEndPoint endpoint)
{
    public IPEndPoint Endpoint { get; set; } = endpoint;
}
