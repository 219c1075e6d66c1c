using System.Net;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Net.Events;
using Tarnel.Rpc.Net.Tcp;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Backend.Events;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Data.Messages.Backend;
using Zelkor.ZelkorLib.Logging;
using Zelkor.ZelkorLib.Util;

namespace Zelkor.ZelkorLib.Backend;

/// <summary>Connects the game to the backend: opens the connection, registers or restores accounts, and starts sessions.</summary>
public class BackendClient : IPeer
{
    private const string SessionLoggerName = "UserSession";

    private readonly BackendConfigurationClient configuration;
    private readonly IClientSessionFactory sessionFactory;
    private readonly RpcTcpClientWrapper client;
    private readonly ILogger logger;
    private int attempts;

    public BackendClient(BackendConfigurationClient configuration)
    {
        sessionFactory = configuration.SessionFactory ?? throw new NullReferenceException("configuration.SessionFactory not set");
        configuration.Lock();
        this.configuration = configuration;
        logger = configuration.LogManager.GetLogger(nameof(BackendClient));

        var backendContext = new BackendRpcSessionContextClient
        {
            ProjectCredentials = configuration.ProjectCredentials,
            LogManagerBackend = configuration.LogManager,
            LogManagerBackendUser = configuration.LogManagerUser,
        };
        RpcTcpConfigurationClient inner = configuration.BuildPeerConfiguration();
        inner.SessionFactory = new InlineSessionFactory(context => new BackendRpcSessionClient(backendContext, context));
        inner.Serializer = ZelkorSerializer.For(sessionFactory.GetType().Assembly);

        client = new RpcTcpClientWrapper(inner, this);
        client.OnSessionClosedEvent += RelayClosed;
        client.OnSessionOpenedEvent += RelayOpened;
        client.OnStatusChangedEvent += RelayStatus;
    }

    public event DOnClientStatusChanged? OnStatusChangedEvent;

    public event DOnClientConnectionOpened? OnConnectionOpenedEvent;

    public event DOnClientConnectionClosed? OnConnectionClosedEvent;

    public RpcClientStatus Status => client.Status;

    /// <summary>
    /// Whether the connection is open. If the connection closes, this becomes false before the waiting calls fail and before any event is
    /// raised.
    /// </summary>
    public bool IsOpen => Status == RpcClientStatus.SessionReady && RpcSession is not null;

    public IConnectionStatistics? Statistics => client.Statistics;

    public BackendSessionClient? Session => RpcSession?.UserSession;

    // Reads the session directly from the transport. A stored session could be outdated, because the event about its end may still be
    // queued for the main thread.
    private BackendRpcSessionClient? RpcSession => client.Session is BackendRpcSessionClient { IsClosed: false } session ? session : null;

    public virtual void Start() => client.Start();

    public virtual void Shutdown() => client.Shutdown();

    public virtual T? GetSession<T>() where T : class => Session as T;

    public virtual Task OpenConnectionAsync(string host, int port) => OpenConnectionAsync(host, port, CancellationToken.None);

    public virtual Task OpenConnectionAsync(string host, int port, CancellationToken cancellation) =>
        OpenAsync(() => client.OpenConnectionAsync(host, port, cancellation), cancellation);

    public virtual Task OpenConnectionAsync(IPEndPoint endpoint) => OpenConnectionAsync(endpoint, CancellationToken.None);

    public virtual Task OpenConnectionAsync(IPEndPoint endpoint, CancellationToken cancellation) =>
        OpenAsync(() => client.OpenConnectionAsync(endpoint, cancellation), cancellation);

    public void CloseConnection() => client.Close();

    /// <summary>
    /// Logs the player in. If the backend rejects the login, the response contains the reason, and the client can try again on the same
    /// connection.
    /// </summary>
    public virtual async Task<StartSessionResponse> StartSessionAsync(Credentials credentials, ClientInfo clientInfo)
    {
        BackendRpcSessionClient rpcSession = CheckSessionNotStarted();
        var request = new ProtoSessionStartRequest { Credentials = credentials.ToProto(), ClientInfo = clientInfo.ToProto() };
        ProtoSessionStartResponse response = await rpcSession
            .ExecuteInternalAsync<ProtoSessionStartRequest, ProtoSessionStartResponse>(request, configuration.DefaultStartSessionTimeout)
            .ConfigureAwait(false);

        if (response.Success)
        {
            var userLogger = new UserLogger(configuration.LogManagerUser.GetLogger(SessionLoggerName));
            ILogger sessionLogger = configuration.LogManager.GetLogger(SessionLoggerName);
            var context = new SessionCreationContext(rpcSession, sessionLogger, userLogger, credentials.Id) { Time = configuration.Time };
            rpcSession.SetUserSession(await sessionFactory.CreateSession(context).ConfigureAwait(false));

            // If the connection closed while the session was created, its close handler found no session to destroy. So the session is
            // destroyed here.
            if (rpcSession.IsClosed) await rpcSession.DestroyUserSession().ConfigureAwait(false);
        }

        return StartSessionResponse.FromProto(response);
    }

    public virtual async Task<ProjectSettings> GetProjectSettingsAsync() => ProjectSettings.FromProto(
        await CheckConnected()
            .ExecuteInternalAsync<ProtoProjectSettingsRequest, ProtoProjectSettingsResponse>(new())
            .ConfigureAwait(false));

    public virtual async Task<RegisterResponse> RegisterAsync(RegisterRequest registerRequest) => RegisterResponse.FromProto(
        await CheckSessionNotStarted()
            .ExecuteInternalAsync<ProtoRegisterRequest, ProtoRegisterResponse>(registerRequest.ToProto())
            .ConfigureAwait(false));

    public virtual async Task<RestoreAccountResponse> RestoreAccountAsync(ServiceCredentials serviceCredentials)
    {
        var request = new ProtoRestoreAccountRequest { ServiceCredentials = serviceCredentials.ToProto() };
        return RestoreAccountResponse.FromProto(await CheckSessionNotStarted()
            .ExecuteInternalAsync<ProtoRestoreAccountRequest, ProtoRestoreAccountResponse>(request)
            .ConfigureAwait(false));
    }

    public virtual async Task<AccountDeletionStatus> DeleteAccount(Credentials credentials)
    {
        ProtoDeleteAccountResponse response = await CheckSessionNotStarted()
            .ExecuteInternalAsync<ProtoDeleteAccountRequest, ProtoDeleteAccountResponse>(new() { Credentials = credentials.ToProto() })
            .ConfigureAwait(false);
        return response.Status;
    }

    /// <summary>Logs the player out and keeps the connection open.</summary>
    public virtual async Task CloseSessionAsync()
    {
        BackendRpcSessionClient rpcSession = CheckSessionStarted();
        await rpcSession.ExecuteInternalAsync<ProtoCloseSessionRequest, ProtoCloseSessionResponse>(new()).ConfigureAwait(false);
        await rpcSession.DestroyUserSession().ConfigureAwait(false);
    }

    public void PollEvents() => RpcSession?.InvokeUserTimers();

    protected virtual void OnConnectionOpened(BackendSessionOpenedEventArgs args)
    {
    }

    protected virtual void OnConnectionClosed(BackendSessionClosedEventArgs args)
    {
    }

    protected virtual void OnStatusChanged(ClientStatusChangedArgs args)
    {
    }

    private async Task OpenAsync(Func<Task> connect, CancellationToken cancellation)
    {
        int attempt = Interlocked.Increment(ref attempts);
        try
        {
            await connect().ConfigureAwait(false);
            if (Status != RpcClientStatus.Connected) throw new InvalidOperationException("Connection closed prematurely");

            var handshake = new ProtoHandshakeRequest
            {
                ProtocolVersion = Constants.PROTOCOL_VERSION,
                ProjectCredentials = configuration.ProjectCredentials.ToProto(),
            };
            await client.StartSessionWithAuth(handshake, cancellation).ConfigureAwait(false);
        }
        catch
        {
            // A handler of the status event may already have opened the next connection, which must stay open.
            if (attempt == Volatile.Read(ref attempts)) CloseAfterFailure();
            throw;
        }
    }

    private void CloseAfterFailure()
    {
        try
        {
            CloseConnection();
        }
        catch (InvalidOperationException)
        {
            // The client was not started or has already been shut down, so there is no open connection.
        }
    }

    private BackendRpcSessionClient CheckConnected() =>
        RpcSession ?? throw new InvalidOperationException("BackendClient session isn't established");

    private BackendRpcSessionClient CheckSessionNotStarted() => CheckConnected() is { UserSession: null } rpcSession
        ? rpcSession
        : throw new InvalidOperationException("Session already started. Method not allowed");

    private BackendRpcSessionClient CheckSessionStarted() => CheckConnected() is { UserSession: not null } rpcSession
        ? rpcSession
        : throw new InvalidOperationException("Session is not started. Method not allowed");

    private void RelayStatus(RpcClientStatusChangedEventArgs changed)
    {
        var args = new ClientStatusChangedArgs { Status = changed.NewStatus, OldStatus = changed.OldStatus };
        SafeInvoke(() => OnStatusChanged(args), nameof(OnStatusChanged));
        SafeInvoke(() => OnStatusChangedEvent?.Invoke(args), nameof(OnStatusChangedEvent));
    }

    private void RelayOpened(SessionOpenedEventArgs opened)
    {
        var args = new BackendSessionOpenedEventArgs { Session = (opened.Session as BackendRpcSessionClient)?.UserSession };
        SafeInvoke(() => OnConnectionOpened(args), nameof(OnConnectionOpened));
        SafeInvoke(() => OnConnectionOpenedEvent?.Invoke(args), nameof(OnConnectionOpenedEvent));
    }

    private void RelayClosed(SessionClosedEventArgs closed)
    {
        var args = new BackendSessionClosedEventArgs { Exception = (closed.Session as BackendRpcSessionClient)?.ClosingException };
        SafeInvoke(() => OnConnectionClosed(args), nameof(OnConnectionClosed));
        SafeInvoke(() => OnConnectionClosedEvent?.Invoke(args), nameof(OnConnectionClosedEvent));
    }

    private void SafeInvoke(Action action, string name) =>
        logger.SafeInvoke(action, $"Exception on event invocation {nameof(BackendClient)}{name}");

    /// <summary>
    /// The RPC client that a <see cref="BackendClient"/> uses. Each time it is polled, it also runs the due timers of the user session.
    /// </summary>
    private sealed class RpcTcpClientWrapper(RpcTcpConfigurationClient configuration, BackendClient parent) : RpcTcpClient(configuration)
    {
        protected override void PollEvents()
        {
            parent.PollEvents();
            base.PollEvents();
        }
    }
}
