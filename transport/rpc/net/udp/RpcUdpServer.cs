using System.Net;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Events;

namespace Tarnel.Rpc.Net.Udp;

/// <summary>An RPC server that uses UDP. It opens a session for each connection.</summary>
public class RpcUdpServer : RpcPeer
{
    private readonly InnerUdpServer innerUdpServer;

    public RpcUdpServer(RpcUdpConfigurationServer configuration) : base(configuration, nameof(RpcUdpServer))
    {
        Configuration = configuration;
        innerUdpServer = new InnerUdpServer(this);
    }

    public RpcUdpConfigurationServer Configuration { get; }

    /// <inheritdoc cref="UdpPeer.LocalEndpoint"/>
    public IPEndPoint? LocalEndpoint => innerUdpServer.LocalEndpoint;

    /// <summary>The number of connections, including those without a session and those that have closed recently.</summary>
    public int SessionsCount => innerUdpServer.Connections.Count;

    public IEnumerable<RpcSession> Sessions =>
        innerUdpServer.Connections.Select(pair => ((RpcUdpConnection)pair.Value).Session).OfType<RpcSession>();

    public void Start() => innerUdpServer.Start();
    public void Listen(int port) => innerUdpServer.Listen(port);
    public void Listen(string? host, int port) => innerUdpServer.Listen(host, port);
    public void Listen(IPEndPoint endpoint) => innerUdpServer.Listen(endpoint);
    public void Shutdown() => innerUdpServer.Shutdown();

    protected virtual RpcUdpConnection CreateConnection() => new(innerUdpServer, this, Configuration);

    private sealed class InnerUdpServer(RpcUdpServer parent) : UdpServer(parent.Configuration.UdpConfiguration)
    {
        protected override UdpConnection CreateConnection() => parent.CreateConnection();

        protected override void OnConnectionOpened(ConnectionOpenedEventArgs args) =>
            _ = ((RpcUdpConnection)args.Connection).Link.ServeAsync<RpcUdpConfigurationServer>(parent.Logger);

        protected override void PollEvents() => parent.PollEvents();
    }
}
