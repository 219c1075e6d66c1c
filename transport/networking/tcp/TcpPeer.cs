using System.Net.Sockets;
using Tarnel.Networking.Tcp.Events;

namespace Tarnel.Networking.Tcp;

/// <summary>The owner of TCP connections: it makes them, polls them and raises their events.</summary>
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

        // The runtime lets a restarted server take its port back anyway. The socket option of the same name goes further:
        // with it a second server could listen on a port that is in use and take half of the players.
        if (!Configuration.ReuseAddress) socket.ExclusiveAddressUse = true;
        return socket;
    }

    private protected void SetSocketOptions(Socket socket)
    {
        // The sizes are minimums. A buffer pinned below one loopback segment stalls every long message on the delayed
        // acknowledgement, down to some 15 messages a second; left alone, the system starts above that and grows it.
        if (Configuration.ReceiveBufferSize > LongestSegment) socket.ReceiveBufferSize = Configuration.ReceiveBufferSize;
        if (Configuration.SendBufferSize > LongestSegment) socket.SendBufferSize = Configuration.SendBufferSize;
        socket.NoDelay = Configuration.NoDelay;

        // Without the option the system sends what is left in the background. With a linger time, closing would block
        // the polling thread for that long whenever a peer does not read, so only "drop it at once" is passed on.
        if (Configuration.LingerOption is { Enabled: true, LingerTime: 0 }) socket.LingerState = Configuration.LingerOption;
    }
}
