using System.Net;

namespace Tarnel.Networking.Udp.Events;

/// <summary>A connection has a new status.</summary>
public sealed class ConnectionStatusChangedEventArgs(UdpConnectionStatus status, UdpConnection connection)
{
    public UdpConnectionStatus Status => status;
    public UdpConnection Connection => connection;
}

/// <summary>A connection is ready to send.</summary>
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

/// <summary>A client has a new status.</summary>
public sealed class ClientStatusChangedEventArgs(UdpClientStatus status, UdpClient client)
{
    public UdpClientStatus Status => status;
    public UdpClient Client => client;
}

/// <summary>Somebody asks a server for a connection.</summary>
public sealed class OnAcceptConnectionEventArgs(IPEndPoint endpoint)
{
    public IPEndPoint Endpoint { get; set; } = endpoint;
}
