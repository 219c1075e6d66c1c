using System.Net;
using Tarnel.Networking;
using Tarnel.Networking.Tcp;
using Tarnel.Networking.Tcp.Events;
using Tarnel.Rpc.Net.Events;
using TaskExtensions = Tarnel.Util.TaskExtensions;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>Opens one connection to a server and, on a second call, its session.</summary>
public class RpcTcpClient : RpcTcpPeer
{
    private readonly InnerTcpClient innerTcpClient;
    private readonly Lock statusMutex = new();

    // Each change of status names its attempt, so that the late end of an old connection cannot disturb a new one.
    private volatile Attempt? current;

    public RpcTcpClient(RpcTcpConfigurationClient configuration) : base(configuration, nameof(RpcTcpClient))
    {
        Configuration = configuration;
        innerTcpClient = new InnerTcpClient(this);
    }

    public event DOnClientStatusChanged? OnStatusChangedEvent;

    public RpcTcpConfigurationClient Configuration { get; }
    public RpcClientStatus Status { get; private set; }
    public RpcSession? Session { get; private set; }
    public IConnectionStatistics? Statistics => innerTcpClient.Connection?.Statistics;
    public IPEndPoint? LastEndpoint => innerTcpClient.LastEndpoint;

    public void Start() => innerTcpClient.Start();

    public void Shutdown()
    {
        Close();
        innerTcpClient.Shutdown();
    }

    public Task OpenConnectionAsync(string host, int port, CancellationToken cancellationToken = default) => OpenAsync(token =>
    {
        Logger.Debug($"Connecting to {host}:{port}");
        return innerTcpClient.ConnectAsync(host, port, token);
    }, cancellationToken);

    public Task OpenConnectionAsync(IPEndPoint endpoint, CancellationToken cancellationToken = default) => OpenAsync(token =>
    {
        Logger.Trace($"Connecting to {endpoint}");
        return innerTcpClient.ConnectAsync(endpoint, token);
    }, cancellationToken);

    public Task StartSessionNoAuth(CancellationToken cancellationToken = default) =>
        OpenConnection().StartClientSession(authRequired: false, null, cancellationToken);

    public Task StartSessionWithAuth(object? authObject, CancellationToken cancellationToken = default) =>
        OpenConnection().StartClientSession(authRequired: true, authObject, cancellationToken);

    public void Close()
    {
        Attempt? attempt = current;
        attempt?.Abort.Cancel();
        innerTcpClient.Disconnect();
        ChangeStatus(attempt, RpcClientStatus.Disconnected);
    }

    protected virtual RpcTcpConnection CreateConnection() => new(innerTcpClient, this, Configuration);

    protected virtual void OnStatusChanged(RpcClientStatusChangedEventArgs args)
    {
    }

    private protected override void TrackOpened(SessionOpenedEventArgs args) =>
        ChangeStatus(AttemptOf(args.Connection), RpcClientStatus.SessionReady, args.Session);

    private protected override void TrackClosed(SessionClosedEventArgs args) =>
        ChangeStatus(AttemptOf(args.Connection), RpcClientStatus.Connected);

    private RpcTcpConnection OpenConnection() =>
        innerTcpClient.Connection as RpcTcpConnection ?? throw new InvalidOperationException("RpcTcpClient is not connected");

    private Attempt? AttemptOf(object connection) => current is { } attempt && attempt.Connection == connection ? attempt : null;

    private async Task OpenAsync(Func<CancellationToken, Task> connect, CancellationToken cancellationToken)
    {
        Attempt attempt = Begin();
        int timeout = cancellationToken.CanBeCanceled ? Timeout.Infinite : Configuration.DefaultOpenTimeout;
        using var limit = new CancellationTokenSource(TimeSpan.FromMilliseconds(timeout), Configuration.TimeProvider);
        using var linked = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, limit.Token, attempt.Abort.Token);
        try
        {
            await connect(linked.Token).ConfigureAwait(false);
            Logger.Trace("Waiting for session...");
            await (attempt.Connection?.Start(linked.Token) ?? throw ClosedPrematurely()).ConfigureAwait(false);
            if (!ChangeStatus(attempt, RpcClientStatus.Connected)) throw ClosedPrematurely();
        }
        catch (Exception error)
        {
            Logger.Error($"Exception on establishing session: {error}");
            attempt.Connection?.Close();
            ChangeStatus(attempt, RpcClientStatus.Disconnected);
            if (error is OperationCanceledException && limit.IsCancellationRequested) throw TaskExtensions.GetTimeoutException();
            throw;
        }
    }

    private static OperationCanceledException ClosedPrematurely() => new("Connection was closed prematurely");

    private Attempt Begin()
    {
        Attempt attempt;
        lock (statusMutex)
        {
            if (current is not null) throw new InvalidOperationException($"Wrong status {Status}, expected {RpcClientStatus.Disconnected}");
            current = attempt = new Attempt();
            Status = RpcClientStatus.Connecting;
        }
        Announce(RpcClientStatus.Disconnected, RpcClientStatus.Connecting);
        return attempt;
    }

    private bool ChangeStatus(Attempt? attempt, RpcClientStatus newStatus, RpcSession? session = null)
    {
        RpcClientStatus oldStatus;
        lock (statusMutex)
        {
            if (attempt is null || attempt != current) return false;

            (oldStatus, Status, Session) = (Status, newStatus, session);
            if (newStatus == RpcClientStatus.Disconnected) current = null;
        }
        if (oldStatus != newStatus) Announce(oldStatus, newStatus);
        return true;
    }

    private void Announce(RpcClientStatus oldStatus, RpcClientStatus newStatus)
    {
        Logger.Info($"Changed status from {oldStatus} to {newStatus}");
        var args = new RpcClientStatusChangedEventArgs(this, oldStatus, newStatus);
        Raise(nameof(OnStatusChanged), () => OnStatusChanged(args));
        Raise(nameof(OnStatusChangedEvent), () => OnStatusChangedEvent?.Invoke(args));
    }

    private sealed class Attempt
    {
        public CancellationTokenSource Abort { get; } = new();
        public RpcTcpConnection? Connection { get; set; }
    }

    private sealed class InnerTcpClient(RpcTcpClient parent) : TcpClient(parent.Configuration.TcpConfiguration)
    {
        protected override TcpConnection CreateConnection()
        {
            RpcTcpConnection connection = parent.CreateConnection();
            parent.current?.Connection = connection;
            return connection;
        }

        protected override void OnConnectionClosed(ConnectionClosedEventArgs args) =>
            parent.ChangeStatus(parent.AttemptOf(args.Connection), RpcClientStatus.Disconnected);

        protected override void PollEvents() => parent.PollEvents();
    }
}
