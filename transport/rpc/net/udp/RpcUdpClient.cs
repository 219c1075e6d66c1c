using System.Net;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Events;
using Tarnel.Rpc.Net.Tcp;

namespace Tarnel.Rpc.Net.Udp;

/// <summary>An RPC client that uses UDP, so it can also send messages that may get lost.</summary>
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

    /// <summary>
    /// Disconnects the client. The task completes when the server has confirmed this or is considered lost, and the closed events were
    /// raised. If a handler of an earlier event is still running, the closed events follow later.
    /// </summary>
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
            parent.SetLink(connection.Link);
            return connection;
        }

        // If events are raised later on a synchronization context, the session may already be open. The status must then not change back to
        // Connected.
        protected override void OnConnectionOpened(ConnectionOpenedEventArgs args) =>
            parent.ChangeStatus(parent.AttemptOf(args.Connection), RpcClientStatus.Connected, from: RpcClientStatus.Connecting);

        protected override void OnConnectionClosed(ConnectionClosedEventArgs args) =>
            parent.ChangeStatus(parent.AttemptOf(args.Connection), RpcClientStatus.Disconnected);

        protected override void PollEvents() => parent.PollEvents();
    }
}
