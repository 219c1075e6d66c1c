using System.Net;

namespace Tarnel.Networking.Udp.Events;

/// <summary>The event data for a change of a connection's status.</summary>
public sealed class ConnectionStatusChangedEventArgs(UdpConnectionStatus status, UdpConnection connection)
{
    public UdpConnectionStatus Status => status;
    public UdpConnection Connection => connection;
}

/// <summary>The event data for a new connection, which is ready to send messages.</summary>
public sealed class ConnectionOpenedEventArgs(UdpConnection connection)
{
    public UdpConnection Connection { get; } = connection ?? throw new ArgumentNullException(nameof(connection));
}

/// <summary>The event data for the end of a connection. Connections that never opened cause no such event.</summary>
public sealed class ConnectionClosedEventArgs(UdpConnection connection, DisconnectReason reason)
{
    public UdpConnection Connection => connection;
    public DisconnectReason Reason => reason;
}

/// <summary>The event data for a change of a client's status.</summary>
public sealed class ClientStatusChangedEventArgs(UdpClientStatus status, UdpClient client)
{
    public UdpClientStatus Status => status;
    public UdpClient Client => client;
}

/// <summary>The event data for a client that requests a connection to a server.</summary>
public sealed class OnAcceptConnectionEventArgs(IPEndPoint endpoint)
{
    public IPEndPoint Endpoint { get; set; } = endpoint;
}
