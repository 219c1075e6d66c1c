using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Tcp;
using Tarnel.Networking.Tcp.Events;
using Tarnel.Rpc.Authorization;
using Tarnel.Rpc.Middleware;
using Tarnel.Rpc.Net.Events;
using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>A TCP connection that carries one session: first its middlewares start, then it may authenticate, then calls flow.</summary>
public class RpcTcpConnection : TcpConnection, IRpcConnectionInternal, IMiddlewareConnection
{
    private readonly RpcConfiguration configuration;
    private readonly IRpcPeer rpcPeer;
    private readonly ILogger logger;
    private readonly Middlewares middlewares = new();
    private readonly EncryptionMiddleware? encryptionMiddleware;
    private readonly Inbox inbox;
    private readonly Lock sessionMutex = new();
    private readonly long created;

    // Who gets the messages that have passed the chain: an authentication session, then the session.
    private volatile RpcSessionBase? receiver;
    private volatile RpcSession? session;
    private volatile bool isStepRunning;
    private volatile bool dropsLateAnswers;
    private bool isSessionClaimed;
    private bool isSessionAnnounced;
    private bool isClosed;

    public RpcTcpConnection(TcpPeer parent, IRpcPeer rpcPeer, RpcConfiguration configuration) : base(parent)
    {
        this.rpcPeer = rpcPeer ?? throw new ArgumentNullException(nameof(rpcPeer));
        this.configuration = configuration ?? throw new ArgumentNullException(nameof(configuration));
        logger = configuration.LogManager.GetLogger(nameof(RpcTcpConnection));
        inbox = new Inbox(2L * parent.Configuration.MaxMessageSize, CanDeliver, Deliver);
        created = Time.GetTimestamp();

        // Built here, so that the chain stands before the first byte is read, however late the opened event is handled.
        middlewares.Add(new CompressionMiddleware(configuration.CompressionThreshold, this, configuration.LogManager));
        if (!configuration.IsCipherSet) return;

        ICipher cipher = configuration.CreateNewCipher();
        encryptionMiddleware = new EncryptionMiddleware(this, configuration.LogManager, cipher, configuration.KeyExchangeModulus);
        middlewares.Add(encryptionMiddleware);
    }

    public RpcSession? Session => session;
    public int MaxUnpackedMessageSize => LimitForStrangers(configuration.MaxUnpackedMessageSize);

    IConnectionStatistics IRpcConnection.Statistics => Statistics;

    protected override int MaxMessageSize => LimitForStrangers(base.MaxMessageSize);

    private TimeProvider Time => Parent.Configuration.TimeProvider;

    /// <summary>Starts the middlewares; the key exchange happens here.</summary>
    public Task Start(CancellationToken cancellationToken = default) => RunHandshakeStep(StartMiddlewares, cancellationToken);

    public Task StartClientSession(bool authRequired, object? authObject, CancellationToken cancellationToken = default) =>
        RunHandshakeStep(async token =>
        {
            Middlewares.CheckToken(token);
            AuthSessionClient? authSession = authRequired ? await AuthenticateAsync(authObject, token).ConfigureAwait(false) : null;
            Middlewares.CheckToken(token);
            InitSessionSafe(authSession);
        }, cancellationToken);

    public void StartServerSession()
    {
        if (configuration is not RpcTcpConfigurationServer server)
        {
            throw new InvalidOperationException(
                $"Got wrong configuration {configuration.GetType().Name}, expected RpcTcpConfigurationServer");
        }

        if (server.AuthSessionFactory is null)
        {
            InitSessionSafe(null);
            return;
        }
        logger.Debug($"#{Id} waiting for auth...");
        HandOverTo(server.AuthSessionFactory.CreateSession(CreateAuthContext(InitSessionSafe)));
    }

    public RawMessage CreateMessage(int length = 0) => Parent.CreateMessage(length);

    public RpcMessage CreateRpcMessage() => CreateRpcMessage(0);

    public RpcMessage CreateRpcMessage(int length) => new(configuration.Serializer, CreateMessage(length));

    public Task SendMessage(RpcMessage message, DeliveryType deliveryType, int channel) =>
        SendMessageWithMiddlewaresAsync((RawMessage)message, deliveryType, channel);

    /// <summary>A failure closes the connection and reaches callers through the closing session, not through this task.</summary>
    public async Task SendMessageWithMiddlewaresAsync(RawMessage message, DeliveryType deliveryType, int channel)
    {
        ArgumentNullException.ThrowIfNull(message);
        try
        {
            if (!Connected) throw new InvalidOperationException("Connection is not established");

            using RawMessage? transformed = middlewares.ProcessSendMessage(message);
            if (transformed is not null) await SendMessageAsync(transformed).ConfigureAwait(false);
        }
        catch (Exception error) when (!Connected)
        {
            // Every answer that was under way ends here when a peer leaves; as errors they would let it flood the log.
            logger.Debug($"#{Id} dropped a message: {error.Message}");
        }
        catch (Exception error)
        {
            Fail(nameof(SendMessageWithMiddlewaresAsync), error);
        }
        finally
        {
            message.Dispose();
        }
    }

    protected override void OnMessageReceived(MessageEventArgs args)
    {
        try
        {
            inbox.Add(args.Message);
        }
        catch (InvalidDataException error)
        {
            Fail(nameof(OnMessageReceived), error);
        }
    }

    protected override void PollEventsInternal()
    {
        base.PollEventsInternal();

        // A client may take its time between two steps; a server does not wait for that.
        bool isInHandshake = session is null && (isStepRunning || !IsClientConnection);
        int limit = configuration.HandshakeTimeout;
        if (isInHandshake && limit >= 0 && Time.GetElapsedTime(created).TotalMilliseconds > limit)
            Close(new TimeoutException("HandshakeTimeout exceeded"));
    }

    protected internal override void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
        base.OnConnectionClosed(args);
        lock (sessionMutex)
        {
            isClosed = true;
            if (!isSessionAnnounced) return;
        }
        CloseSession();
    }

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        inbox.Close();
        encryptionMiddleware?.Dispose();
    }

    private int LimitForStrangers(int limit) =>
        session is null && configuration is RpcTcpConfigurationServer { AuthSessionFactory: not null } server
            ? Math.Min(limit, server.MaxHandshakeMessageSize)
            : limit;

    private async Task RunHandshakeStep(Func<CancellationToken, Task> step, CancellationToken cancellationToken)
    {
        if (Interlocked.Exchange(ref isStepRunning, true)) throw new InvalidOperationException("The handshake is already in progress");

        using var linked = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, CancellationToken);
        try
        {
            await step(linked.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (ClosingException is TimeoutException timeout)
        {
            throw new TimeoutException(timeout.Message);
        }
        finally
        {
            isStepRunning = false;
        }
    }

    private async Task StartMiddlewares(CancellationToken token)
    {
        logger.Trace($"#{Id} starting middlewares...");
        Task start = middlewares.Start(token);
        inbox.Flush();
        await start.ConfigureAwait(false);
        logger.Trace($"#{Id} middlewares started!");
    }

    private async Task<AuthSessionClient> AuthenticateAsync(object? authObject, CancellationToken token)
    {
        if (session is not null) throw SessionAlreadyCreated();

        logger.Debug($"#{Id} waiting for auth...");
        var authSession = new AuthSessionClient(CreateAuthContext(successCallback: null));
        HandOverTo(authSession);
        try
        {
            await authSession.Start(authObject, token).ConfigureAwait(false);
            return authSession;
        }
        catch
        {
            // An answer that is still on its way belongs to no later attempt.
            dropsLateAnswers = true;
            receiver = null;
            inbox.Flush();
            throw;
        }
    }

    private AuthSessionContext CreateAuthContext(DAuthPassedCallback? successCallback) =>
        new(configuration.TaskScheduler, configuration.LogManager, this, successCallback)
        {
            TimeProvider = Time,
            SendStackTraces = configuration.SendStackTraces,
        };

    private RpcSessionContext CreateSessionContext(AuthSessionBase? authSession) =>
        new(configuration.DefaultExecutionTimeout, configuration.OrderedExecution, configuration.OrderedExecutionMaxQueue,
            configuration.TaskScheduler, configuration.LogManager, this, configuration.RemotingInvocationRules, authSession)
        {
            OrderedExecutionMaxQueueSize = configuration.OrderedExecutionMaxQueueSize,
            TimeProvider = Time,
            SendStackTraces = configuration.SendStackTraces,
        };

    private static InvalidOperationException SessionAlreadyCreated() => new("Session already created!");

    private void InitSessionSafe(AuthSessionBase? authSession)
    {
        try
        {
            InitSession(authSession);
        }
        catch (Exception error)
        {
            logger.Error($"#{Id} failed to create session: {error}");
            Close(error);
        }
    }

    // The peer is told outside the lock: it may wait for a main thread that is closing this connection at this very moment.
    private void InitSession(AuthSessionBase? authSession)
    {
        if (Interlocked.Exchange(ref isSessionClaimed, true)) throw SessionAlreadyCreated();
        if (!Connected) return;

        RpcSession opened = session = configuration.SessionFactory!.CreateSession(CreateSessionContext(authSession));
        rpcPeer.OnSessionOpened(new SessionOpenedEventArgs(opened, this));

        bool closedMeanwhile;
        lock (sessionMutex)
        {
            isSessionAnnounced = true;
            closedMeanwhile = isClosed;
        }
        if (closedMeanwhile) CloseSession();
        else HandOverTo(opened);
    }

    private void CloseSession()
    {
        RpcSession closed = session!;
        closed.Close();
        session = null;
        receiver = null;
        rpcPeer.OnSessionClosed(new SessionClosedEventArgs(closed, this));
    }

    private void HandOverTo(RpcSessionBase next)
    {
        receiver = next;
        dropsLateAnswers = false;
        inbox.Flush();
    }

    private bool CanDeliver() => middlewares.IsStarted
        ? dropsLateAnswers || receiver is not (null or AuthSessionClient { IsFinished: true })
        : middlewares.AwaitsPeer;

    private void Deliver(RawMessage arrived)
    {
        try
        {
            if (middlewares.ProcessRecvMessage(arrived) is not { } plain) return;

            using var message = new RpcMessage(configuration.Serializer, plain);
            receiver?.OnMessage(message);
        }
        catch (Exception error)
        {
            Fail(nameof(OnMessageReceived), error);
        }
        finally
        {
            arrived.Dispose();
        }
    }

    private void Fail(string operation, Exception error)
    {
        logger.Error($"#{Id} got an unhandled exception in {nameof(RpcTcpConnection)}.{operation}: {error}");
        Close(error);
    }
}
