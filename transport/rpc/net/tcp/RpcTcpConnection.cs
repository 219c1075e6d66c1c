using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Tcp;
using Tarnel.Networking.Tcp.Events;
using Tarnel.Rpc.Middleware;
using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>A TCP connection that carries one session: first its middlewares start, then it may authenticate, then calls flow.</summary>
public class RpcTcpConnection : TcpConnection, ISessionCarrier, IMiddlewareConnection
{
    private readonly RpcConfiguration configuration;
    private readonly ILogger logger;
    private readonly Middlewares middlewares;
    private readonly Reception reception;
    private readonly SessionSlot slot;
    private readonly Handshake handshake;

    public RpcTcpConnection(TcpPeer parent, IRpcPeer rpcPeer, RpcConfiguration configuration) : base(parent)
    {
        ArgumentNullException.ThrowIfNull(rpcPeer);
        this.configuration = configuration ?? throw new ArgumentNullException(nameof(configuration));
        logger = configuration.LogManager.GetLogger(nameof(RpcTcpConnection));

        // Built here, so that the chain stands before the first byte is read, however late the opened event is handled.
        middlewares = configuration.CreateMiddlewares(this);
        long capacity = 2L * parent.Configuration.MaxMessageSize;
        reception = new Reception(middlewares, configuration.Serializer, capacity, error => Fail(nameof(OnMessageReceived), error));
        slot = new SessionSlot(rpcPeer, this);
        handshake = new Handshake(this, configuration, parent.Configuration.TimeProvider, reception, slot);
    }

    public RpcSession? Session => slot.Session;
    public int MaxUnpackedMessageSize => LimitForStrangers(configuration.MaxUnpackedMessageSize);

    IConnectionStatistics IRpcConnection.Statistics => Statistics;

    protected override int MaxMessageSize => LimitForStrangers(base.MaxMessageSize);

    /// <summary>Starts the middlewares; the key exchange happens here.</summary>
    public Task Start(CancellationToken cancellationToken = default) => handshake.StartMiddlewares(cancellationToken);

    public Task StartClientSession(bool authRequired, object? authObject, CancellationToken cancellationToken = default) =>
        handshake.StartClientSession(authRequired, authObject, cancellationToken);

    public void StartServerSession()
    {
        if (configuration is not RpcTcpConfigurationServer server)
        {
            throw new InvalidOperationException(
                $"Got wrong configuration {configuration.GetType().Name}, expected RpcTcpConfigurationServer");
        }
        handshake.StartServerSession(server.AuthSessionFactory);
    }

    void ISessionCarrier.Close(Exception error) => Close(error);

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

    protected override void OnMessageReceived(MessageEventArgs args) => reception.Add(args.Message);

    protected override void PollEventsInternal()
    {
        base.PollEventsInternal();
        if (handshake.HasTimedOut) Close(new TimeoutException("HandshakeTimeout exceeded"));
    }

    protected internal override void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
        base.OnConnectionClosed(args);
        slot.Close();
    }

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        reception.Close();
        middlewares.Dispose();
    }

    private int LimitForStrangers(int limit) =>
        Session is null && configuration is RpcTcpConfigurationServer { AuthSessionFactory: not null } server
            ? Math.Min(limit, server.MaxHandshakeMessageSize)
            : limit;

    private void Fail(string operation, Exception error)
    {
        logger.Error($"#{Id} got an unhandled exception in {nameof(RpcTcpConnection)}.{operation}: {error}");
        Close(error);
    }
}
