using System.Net;
using Tarnel.Networking;
using Tarnel.Networking.Tcp;
using Tarnel.Networking.Tcp.Events;
using TaskExtensions = Tarnel.Util.TaskExtensions;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>An RPC client that uses TCP, which delivers all messages reliably and in order.</summary>
public class RpcTcpClient : RpcClient
{
    private readonly InnerTcpClient innerTcpClient;

    public RpcTcpClient(RpcTcpConfigurationClient configuration) : base(configuration, nameof(RpcTcpClient))
    {
        Configuration = configuration;
        innerTcpClient = new InnerTcpClient(this);
    }

    public RpcTcpConfigurationClient Configuration { get; }
    public IConnectionStatistics? Statistics => innerTcpClient.Connection?.Statistics;
    public IPEndPoint? LastEndpoint => innerTcpClient.LastEndpoint;

    public override void Start() => innerTcpClient.Start();

    public override void Shutdown()
    {
        Close();
        innerTcpClient.Shutdown();
    }

    public void Close()
    {
        Attempt? attempt = Abort();
        innerTcpClient.Disconnect();
        ChangeStatus(attempt, RpcClientStatus.Disconnected);
    }

    protected virtual RpcTcpConnection CreateConnection() => new(innerTcpClient, this, Configuration);

    private protected override Task ConnectAsync(string host, int port, CancellationToken cancellationToken)
    {
        Logger.Debug($"Connecting to {host}:{port}");
        return innerTcpClient.ConnectAsync(host, port, cancellationToken);
    }

    private protected override Task ConnectAsync(IPEndPoint endpoint, CancellationToken cancellationToken)
    {
        Logger.Trace($"Connecting to {endpoint}");
        return innerTcpClient.ConnectAsync(endpoint, cancellationToken);
    }

    private protected override Task AbandonAsync(ISessionCarrier? connection)
    {
        connection?.Close();
        return Task.CompletedTask;
    }

    private protected override async Task OpenAsync(Func<CancellationToken, Task> connect, CancellationToken cancellationToken)
    {
        int timeout = cancellationToken.CanBeCanceled ? Timeout.Infinite : Configuration.DefaultOpenTimeout;
        using var limit = new CancellationTokenSource(TimeSpan.FromMilliseconds(timeout), Configuration.TimeProvider);
        using var linked = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, limit.Token);
        try
        {
            await base.OpenAsync(connect, linked.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (limit.IsCancellationRequested)
        {
            throw TaskExtensions.GetTimeoutException();
        }
    }

    private sealed class InnerTcpClient(RpcTcpClient parent) : TcpClient(parent.Configuration.TcpConfiguration)
    {
        protected override TcpConnection CreateConnection()
        {
            RpcTcpConnection connection = parent.CreateConnection();
            parent.SetLink(connection.Link);
            return connection;
        }

        protected override void OnConnectionClosed(ConnectionClosedEventArgs args) =>
            parent.ChangeStatus(parent.AttemptOf(args.Connection), RpcClientStatus.Disconnected);

        protected override void PollEvents() => parent.PollEvents();
    }
}
