using System.Net;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

/// <summary>The owner of UDP connections: it makes them, polls them and raises their events.</summary>
public abstract class UdpPeer(UdpConfigurationPeer configuration, string loggerName) : NetworkPeer(configuration, loggerName)
{
    public UdpConfigurationPeer Configuration => configuration;
    public bool IsBound => LocalEndpoint is not null;

    /// <summary>Tells which port the system chose for port 0.</summary>
    public IPEndPoint? LocalEndpoint { get; private protected set; }

    internal virtual void OnConnectionStatusChangedInternal(ConnectionStatusChangedEventArgs args) =>
        configuration.SynchronizeSafe(Logger, "UdpPeer.OnConnectionStatusChanged", () => OnConnectionStatusChanged(args));

    internal virtual void OnConnectionOpenedInternal(ConnectionOpenedEventArgs args) =>
        configuration.SynchronizeSafe(Logger, "UdpPeer.OnConnectionOpened", () => OnConnectionOpened(args));

    internal virtual void OnConnectionClosedInternal(ConnectionClosedEventArgs args) =>
        configuration.SynchronizeSafe(Logger, "UdpPeer.OnConnectionClosed", () => OnConnectionClosed(args));

    /// <summary>Asked once for each newcomer, and on a receiving thread.</summary>
    internal virtual bool OnAcceptConnectionInternal(OnAcceptConnectionEventArgs args) => false;

    /// <summary>Asked again when a newcomer has shown that his address is his own.</summary>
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

    /// <summary>Lets a derived peer use connections of its own kind.</summary>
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

    // Anybody can send anything, so nothing that arrives may throw, or write more than a debug line.
    private void Receive(ReadOnlySpan<byte> payload, SocketAddress from, Action<Datagram, SocketAddress> arrived)
    {
        try
        {
            if (Datagram.Parse(configuration.MemoryManager, payload) is { } datagram) arrived(datagram, from);
            else Logger.Debug($"Dropped {payload.Length} bytes without a meaning");
        }
        catch (Exception error)
        {
            Logger.Error($"Unhandled exception in EndReceive: {error}");
        }
    }
}
