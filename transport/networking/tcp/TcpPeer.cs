using System.Net.Sockets;
using Tarnel.Networking.Tcp.Events;

namespace Tarnel.Networking.Tcp;

/// <summary>The base class for TCP clients and servers. It creates connections, polls them and raises their events.</summary>
public abstract class TcpPeer(TcpConfigurationPeer configuration, string loggerName) : NetworkPeer(configuration, loggerName)
{
    private const int LongestSegment = 64 * 1024;

    public TcpConfigurationPeer Configuration => configuration;

    internal virtual void OnConnectionOpenedInternal(TcpConnection connection)
    {
        var args = new ConnectionOpenedEventArgs(connection);
        Configuration.SynchronizeSafe(Logger, "TcpConnection.OnConnectionOpened", () => connection.OnConnectionOpened(args));
        Configuration.SynchronizeSafe(Logger, "TcpPeer.OnConnectionOpened", () => OnConnectionOpened(args));
    }

    internal virtual void OnConnectionClosedInternal(TcpConnection connection, Exception? error)
    {
        var args = new ConnectionClosedEventArgs(connection, error);
        Configuration.SynchronizeSafe(Logger, "TcpConnection.OnConnectionClosed", () => connection.OnConnectionClosed(args));
        Configuration.SynchronizeSafe(Logger, "TcpPeer.OnConnectionClosed", () => OnConnectionClosed(args));
    }

    protected virtual TcpConnection CreateConnection() => new(this);

    protected virtual void OnConnectionOpened(ConnectionOpenedEventArgs args)
    {
    }

    protected virtual void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
    }

    private protected TcpConnection CreateOwnConnection()
    {
        TcpConnection connection = CreateConnection();
        if (connection.Parent != this) throw new InvalidOperationException("This connection belongs to the another parent");
        return connection;
    }

    private protected Socket GetNewSocket()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);

        // ReuseAddress is not set on the socket, because by default, .NET lets a restarted server use its port again. The socket option
        // would also allow a second server on the same port, which would then get half of the players.
        if (!Configuration.ReuseAddress) socket.ExclusiveAddressUse = true;
        return socket;
    }

    private protected void SetSocketOptions(Socket socket)
    {
        // Sizes up to LongestSegment are ignored. With a buffer smaller than one loopback segment, each long message would wait for a
        // delayed acknowledgement, which allows only about 15 messages per second. The system's own buffer starts larger and grows.
        if (Configuration.ReceiveBufferSize > LongestSegment) socket.ReceiveBufferSize = Configuration.ReceiveBufferSize;
        if (Configuration.SendBufferSize > LongestSegment) socket.SendBufferSize = Configuration.SendBufferSize;
        socket.NoDelay = Configuration.NoDelay;

        // By default, the system sends the remaining data in the background. A linger time would make Close block the polling thread if the
        // peer does not read. Therefore, only a time of 0 is set, which discards the data.
        if (Configuration.LingerOption is { Enabled: true, LingerTime: 0 }) socket.LingerState = Configuration.LingerOption;
    }
}
