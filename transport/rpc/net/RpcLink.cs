using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Messages;
using Tarnel.Rpc.Middleware;
using Tarnel.Util;

namespace Tarnel.Rpc.Net;

/// <summary>
/// The RPC part of a connection: it starts the middlewares, authenticates the client if necessary, and then transmits calls.
/// </summary>
internal sealed class RpcLink : IDisposable
{
    private readonly string name;
    private readonly RpcConfiguration configuration;
    private readonly ILogger logger;
    private readonly Middlewares middlewares;
    private readonly MessageDispatcher dispatcher;
    private readonly SessionSlot slot;
    private readonly Handshake handshake;

    /// <param name="name">The name of the connection's class, for the log.</param>
    public RpcLink(ISessionCarrier connection, string name, IRpcPeer rpcPeer, RpcConfiguration configuration, PeerConfiguration network)
    {
        ArgumentNullException.ThrowIfNull(rpcPeer);
        ArgumentNullException.ThrowIfNull(configuration);
        Connection = connection;
        this.name = name;
        this.configuration = configuration;
        logger = configuration.LogManager.GetLogger(name);

        // The middlewares are created in the constructor, because the first byte may be read before the opened event is handled.
        middlewares = configuration.CreateMiddlewares(connection);
        slot = new SessionSlot(rpcPeer, connection);
        dispatcher = new MessageDispatcher(
            middlewares,
            configuration.Serializer,
            capacity: 2L * network.MaxMessageSize,
            capacityOfOtherChannels: 2L * LimitIfUnauthenticated(network.MaxMessageSize),
            error => Fail("OnMessageReceived", error))
        { MaxMessageMemory = configuration.MaxMessageMemory };
        handshake = new Handshake(connection, configuration, network.TimeProvider, dispatcher, slot);
    }

    public ISessionCarrier Connection { get; }
    public RpcSession? Session => slot.Session;

    /// <summary>Starts the middlewares, which includes the key exchange.</summary>
    public Task Start(CancellationToken cancellationToken) => handshake.StartMiddlewares(cancellationToken);

    public Task StartClientSession(bool authRequired, object? authObject, CancellationToken cancellationToken) =>
        handshake.StartClientSession(authRequired, authObject, cancellationToken);

    public void StartServerSession<T>() where T : IRpcServerConfiguration
    {
        if (configuration is not T server)
            throw new InvalidOperationException($"Got wrong configuration {configuration.GetType().Name}, expected {typeof(T).Name}");
        handshake.StartServerSession(server.AuthSessionFactory);
    }

    /// <summary>Opens a session for a client that has just connected.</summary>
    public async Task ServeAsync<T>(ILogger log) where T : IRpcServerConfiguration
    {
        try
        {
            await Start(CancellationToken.None).ConfigureAwait(false);
            StartServerSession<T>();
        }
        catch (Exception error)
        {
            Exception cause = error.GetInnermostException();
            if (cause is not OperationCanceledException) log.Debug($"{Connection} start failed with: {cause}");
            Connection.Close();
        }
    }

    /// <summary>Whether the other side is a client that has not been authenticated yet.</summary>
    public bool IsUnauthenticated => Session is null && configuration is IRpcServerConfiguration { AuthSessionFactory: not null };

    /// <summary>Returns the size limit, reduced to that of handshake messages while the client is not authenticated.</summary>
    public int LimitIfUnauthenticated(int limit) =>
        IsUnauthenticated ? Math.Min(limit, ((IRpcServerConfiguration)configuration).MaxHandshakeMessageSize) : limit;

    /// <summary>Sends a message and disposes it. An error does not throw, but closes the connection and its session.</summary>
    public async Task SendAsync(RawMessage message, DeliveryType deliveryType, int channel)
    {
        ArgumentNullException.ThrowIfNull(message);
        try
        {
            if (!Connection.Connected) throw new InvalidOperationException("Connection is not established");

            using RawMessage? transformed = middlewares.ProcessSendMessage(message);
            if (transformed is not null) await Connection.Transmit(transformed, deliveryType, channel).ConfigureAwait(false);
        }
        catch (Exception error) when (!Connection.Connected)
        {
            // When the other side disconnects, all unsent responses fail. If they were logged as errors, a client could flood the log.
            LogDropped(error.Message);
        }
        catch (Exception error)
        {
            Fail("SendMessageWithMiddlewaresAsync", error);
        }
        finally
        {
            message.Dispose();
        }
    }

    public void LogDropped(string reason) => logger.Debug($"#{Connection.Id} dropped a message: {reason}");

    /// <inheritdoc cref="MessageDispatcher.Add(RawMessage)"/>
    public void Receive(RawMessage message) => dispatcher.Add(message);

    /// <inheritdoc cref="MessageDispatcher.AddFromOtherChannel"/>
    public void ReceiveFromOtherChannel(RawMessage message) => dispatcher.AddFromOtherChannel(message);

    public void Poll()
    {
        if (handshake.HasTimedOut) Connection.Close(new TimeoutException("HandshakeTimeout exceeded"));
    }

    /// <summary>Closes the session. Call this once, when the connection has closed.</summary>
    public void CloseSession() => slot.Close();

    public void Dispose()
    {
        dispatcher.Close();
        middlewares.Dispose();
    }

    private void Fail(string operation, Exception error)
    {
        logger.Error($"#{Connection.Id} got an unhandled exception in {name}.{operation}: {error}");
        Connection.Close(error);
    }
}
