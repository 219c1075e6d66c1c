using System.Net;
using Tarnel.Networking.Udp.Events;

namespace Tarnel.Networking.Udp;

/// <summary>A peer with at most one connection, to a server.</summary>
public class UdpClient(UdpConfigurationClient configuration) : UdpPeer(configuration, nameof(UdpClient))
{
    public UdpClientStatus Status { get; private set; }
    public UdpConnection? Connection { get; private set; }
    public UdpConnectionStatistics? Statistics => Connection?.Statistics;

    public Task ConnectAsync(string host, int port, CancellationToken cancellationToken = default) => throw new NotImplementedException();

    public Task ConnectAsync(IPEndPoint endpoint, CancellationToken cancellationToken = default) => throw new NotImplementedException();

    public Task DisconnectAsync() => throw new NotImplementedException();

    protected virtual void OnClientStatusChanged(ClientStatusChangedEventArgs args)
    {
    }
}
