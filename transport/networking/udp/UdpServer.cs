using System.Collections.Concurrent;
using System.Net;
using Tarnel.Networking.Udp.Events;

namespace Tarnel.Networking.Udp;

/// <summary>A peer with one connection for each address that asks for it.</summary>
public class UdpServer(UdpConfigurationServer configuration) : UdpPeer(configuration, nameof(UdpServer))
{
    private readonly ConcurrentDictionary<UdpNetEndpoint, UdpConnection> connections = new();

    public IReadOnlyDictionary<UdpNetEndpoint, UdpConnection> Connections => connections;

    public void Listen(int port) => Listen(null, port);

    /// <summary>The host is an address literal; none means every local address.</summary>
    public void Listen(string? host, int port) =>
        Listen(new IPEndPoint(string.IsNullOrEmpty(host) ? IPAddress.Any : IPAddress.Parse(host), port));

    public void Listen(IPEndPoint endpoint) => throw new NotImplementedException();

    /// <summary>Lets a derived server refuse a newcomer; does not run on the synchronisation context.</summary>
    protected virtual bool OnAcceptConnectionUnsynchronized(OnAcceptConnectionEventArgs args) => true;
}
