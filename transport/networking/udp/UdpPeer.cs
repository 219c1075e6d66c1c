using System.Net;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

/// <summary>The base class for UDP clients and servers. It creates connections, polls them and raises their events.</summary>
public abstract class UdpPeer(UdpConfigurationPeer configuration, string loggerName) : NetworkPeer(configuration, loggerName)
{
    public UdpConfigurationPeer Configuration => configuration;
    public bool IsBound => LocalEndpoint is not null;

    /// <summary>The local address and port. For port 0, this is the port that the system has chosen.</summary>
    public IPEndPoint? LocalEndpoint { get; private protected set; }

    internal virtual void OnConnectionStatusChangedInternal(ConnectionStatusChangedEventArgs args) =>
        configuration.SynchronizeSafe(Logger, "UdpPeer.OnConnectionStatusChanged", () => OnConnectionStatusChanged(args));

    internal virtual void OnConnectionOpenedInternal(ConnectionOpenedEventArgs args) =>
        configuration.SynchronizeSafe(Logger, "UdpPeer.OnConnectionOpened", () => OnConnectionOpened(args));

    internal virtual void OnConnectionClosedInternal(ConnectionClosedEventArgs args) =>
        configuration.SynchronizeSafe(Logger, "UdpPeer.OnConnectionClosed", () => OnConnectionClosed(args));

    /// <summary>Decides whether a new connection is accepted. Called once per connection, on a receiving thread.</summary>
    internal virtual bool OnAcceptConnectionInternal(OnAcceptConnectionEventArgs args) => false;

    /// <summary>Decides whether a client is admitted after it has proven its address. Returns false if the server is full.</summary>
    internal virtual bool TryAdmit(UdpConnection connection) => true;

    protected virtual void OnConnectionOpened(ConnectionOpenedEventArgs args)
    {
    }

    protected virtual void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
    }

    protected virtual void OnConnectionStatusChanged(ConnectionStatusChangedEventArgs args)
    {
    }

    /// <summary>Lets a derived class create its own type of connection.</summary>
    protected virtual UdpConnection CreateConnection() => new(this);

    private protected UdpConnection CreateOwnConnection()
    {
        UdpConnection connection = CreateConnection();
        if (connection.Parent != this) throw new InvalidOperationException("This connection belongs to the another parent");
        return connection;
    }

    private protected IDatagramSocket Bind(IPEndPoint local, Action<Datagram, SocketAddress> arrived)
    {
        DatagramSocketFactory open = configuration.SocketFactory ?? OpenSocket;
        if (configuration.ConnectionSimulation is { } simulation)
            open = NetworkSimulator.Between(open, simulation, configuration.TimeProvider, Logger);

        IDatagramSocket socket = open(local, (payload, from) => Receive(payload, from, arrived));
        LocalEndpoint = socket.LocalEndpoint;
        return socket;
    }

    private DatagramSocket OpenSocket(IPEndPoint local, DatagramArrived arrived) => new(local, arrived, configuration, Logger);

    // Handles a received datagram. Any computer can send data to this port, so invalid data causes neither an exception nor more than a
    // debug message.
    private void Receive(ReadOnlySpan<byte> payload, SocketAddress from, Action<Datagram, SocketAddress> arrived)
    {
        try
        {
            if (Datagram.Parse(configuration.MemoryManager, payload) is { } datagram) arrived(datagram, from);
            else Logger.Debug($"Dropped an invalid datagram of {payload.Length} bytes");
        }
        catch (Exception error)
        {
            Logger.Error($"Unhandled exception in EndReceive: {error}");
        }
    }
}
