using System.Net;
using Tarnel.Networking.Udp.Events;

namespace Tarnel.Networking.Udp;

/// <summary>The owner of UDP connections: it makes them, polls them and raises their events.</summary>
public abstract class UdpPeer(UdpConfigurationPeer configuration, string loggerName) : NetworkPeer(configuration, loggerName)
{
    public UdpConfigurationPeer Configuration => configuration;
    public bool IsBound => LocalEndpoint is not null;

    /// <summary>Tells which port the system chose for port 0.</summary>
    public IPEndPoint? LocalEndpoint { get; private protected set; }

    protected virtual void OnConnectionOpened(ConnectionOpenedEventArgs args)
    {
    }

    protected virtual void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
    }

    protected virtual void OnConnectionStatusChanged(ConnectionStatusChangedEventArgs args)
    {
    }

    private protected override void PollEventsInternal() => throw new NotImplementedException();

    /// <summary>Lets a derived peer use connections of its own kind.</summary>
    protected virtual UdpConnection CreateConnection() => new(this);
}
