using System.Net;
using Tarnel.Networking.Tcp;
using Tarnel.Networking.Tcp.Events;
using Tarnel.Util;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>Accepts connections and gives each its own session.</summary>
public class RpcTcpServer : RpcTcpPeer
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

    /// <summary>Counts connections, also those whose session is not open yet.</summary>
    public int SessionsCount => innerTcpServer.Connections.Count;

    public IEnumerable<RpcSession> Sessions =>
        innerTcpServer.Connections.Select(pair => ((RpcTcpConnection)pair.Value).Session).OfType<RpcSession>();

    public void Start() => innerTcpServer.Start();
    public void Listen(int port) => innerTcpServer.Listen(port);
    public void Listen(string? host, int port) => innerTcpServer.Listen(host, port);
    public void Listen(IPEndPoint endPoint) => innerTcpServer.Listen(endPoint);
    public void StopAccepting() => innerTcpServer.StopAccepting();
    public void Shutdown() => innerTcpServer.Shutdown();

    private async Task StartConnectionAsync(RpcTcpConnection connection)
    {
        try
        {
            await connection.Start().ConfigureAwait(false);
            connection.StartServerSession();
        }
        catch (Exception error)
        {
            Exception cause = error.GetInnermostException();
            if (cause is not OperationCanceledException) Logger.Debug($"{connection} start failed with: {cause}");
            connection.Close();
        }
    }

    private sealed class InnerTcpServer(RpcTcpServer parent) : TcpServer(parent.Configuration.TcpConfiguration)
    {
        protected override TcpConnection CreateConnection() => new RpcTcpConnection(this, parent, parent.Configuration);

        protected override void OnConnectionOpened(ConnectionOpenedEventArgs args) =>
            _ = parent.StartConnectionAsync((RpcTcpConnection)args.Connection);

        protected override void PollEvents() => parent.PollEvents();
    }
}
