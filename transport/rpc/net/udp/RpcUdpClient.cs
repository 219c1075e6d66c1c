using System.Net;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Events;
using Tarnel.Rpc.Net.Tcp;

namespace Tarnel.Rpc.Net.Udp;

/// <summary>An RPC client whose connection is made of datagrams.</summary>
public class RpcUdpClient : RpcClient
{
    private readonly InnerUdpClient innerUdpClient;

    public RpcUdpClient(RpcUdpConfigurationClient configuration) : base(configuration, nameof(RpcUdpClient))
    {
        Configuration = configuration;
        innerUdpClient = new InnerUdpClient(this);
    }

    public RpcUdpConfigurationClient Configuration { get; }
    public bool Ready => Session is not null;
    public IConnectionStatistics? Statistics => innerUdpClient.Statistics;

    public override void Start() => innerUdpClient.Start();

    public override void Shutdown()
    {
        Attempt? attempt = Abort();
        innerUdpClient.Shutdown();
        ChangeStatus(attempt, RpcClientStatus.Disconnected);
    }

    /// <summary>Ends when the other side has answered the goodbye, or was given up, and the session's end was told.</summary>
    public async Task CloseAsync()
    {
        Attempt? attempt = Abort();
        await innerUdpClient.DisconnectAsync().ConfigureAwait(false);
        await (attempt?.Ended.Task ?? Task.CompletedTask).ConfigureAwait(false);
    }

    protected virtual RpcUdpConnection CreateConnection() => new(innerUdpClient, this, Configuration);

    private protected override Task ConnectAsync(string host, int port, CancellationToken cancellationToken)
    {
        Logger.Debug($"Connecting to {host}:{port}");
        return innerUdpClient.ConnectAsync(host, port, cancellationToken);
    }

    private protected override Task ConnectAsync(IPEndPoint endpoint, CancellationToken cancellationToken)
    {
        Logger.Debug($"Connecting to {endpoint}");
        return innerUdpClient.ConnectAsync(endpoint, cancellationToken);
    }

    private protected override Task AbandonAsync(ISessionCarrier? connection) =>
        connection is not null && innerUdpClient.Connection == connection ? innerUdpClient.DisconnectAsync() : Task.CompletedTask;

    private protected override Task OpenAsync(Func<CancellationToken, Task> connect, CancellationToken cancellationToken) => Ready
        ? throw new InvalidOperationException("Session already started")
        : base.OpenAsync(connect, cancellationToken);

    private sealed class InnerUdpClient(RpcUdpClient parent) : UdpClient(parent.Configuration.UdpConfiguration)
    {
        protected override UdpConnection CreateConnection()
        {
            RpcUdpConnection connection = parent.CreateConnection();
            parent.Adopt(connection.Link);
            return connection;
        }

        // Where events are posted, the session may stand before this is told.
        protected override void OnConnectionOpened(ConnectionOpenedEventArgs args) =>
            parent.ChangeStatus(parent.AttemptOf(args.Connection), RpcClientStatus.Connected, from: RpcClientStatus.Connecting);

        protected override void OnConnectionClosed(ConnectionClosedEventArgs args) =>
            parent.ChangeStatus(parent.AttemptOf(args.Connection), RpcClientStatus.Disconnected);

        protected override void PollEvents() => parent.PollEvents();
    }
}
