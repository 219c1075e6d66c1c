using System.Net;
using Tarnel.Networking.Tcp;
using Tarnel.Networking.Tcp.Events;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>An RPC server that uses TCP. It opens a session for each connection.</summary>
public class RpcTcpServer : RpcPeer
{
    private readonly InnerTcpServer innerTcpServer;

    public RpcTcpServer(RpcTcpConfigurationServer configuration) : base(configuration, nameof(RpcTcpServer))
    {
        Configuration = configuration;
        innerTcpServer = new InnerTcpServer(this);
    }

    public RpcTcpConfigurationServer Configuration { get; }

    /// <inheritdoc cref="TcpServer.LocalEndpoint"/>
    public IPEndPoint? LocalEndpoint => innerTcpServer.LocalEndpoint;

    /// <summary>The number of connections, including those without a session.</summary>
    public int SessionsCount => innerTcpServer.Connections.Count;

    public IEnumerable<RpcSession> Sessions =>
        innerTcpServer.Connections.Select(pair => ((RpcTcpConnection)pair.Value).Session).OfType<RpcSession>();

    public void Start() => innerTcpServer.Start();
    public void Listen(int port) => innerTcpServer.Listen(port);
    public void Listen(string? host, int port) => innerTcpServer.Listen(host, port);
    public void Listen(IPEndPoint endPoint) => innerTcpServer.Listen(endPoint);
    public void StopAccepting() => innerTcpServer.StopAccepting();
    public void Shutdown() => innerTcpServer.Shutdown();

    private sealed class InnerTcpServer(RpcTcpServer parent) : TcpServer(parent.Configuration.TcpConfiguration)
    {
        protected override TcpConnection CreateConnection() => new RpcTcpConnection(this, parent, parent.Configuration);

        protected override void OnConnectionOpened(ConnectionOpenedEventArgs args) =>
            _ = ((RpcTcpConnection)args.Connection).Link.ServeAsync<RpcTcpConfigurationServer>(parent.Logger);

        protected override void PollEvents() => parent.PollEvents();
    }
}
