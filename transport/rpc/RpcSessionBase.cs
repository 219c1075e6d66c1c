/*
 * Turns raw connection messages into typed payloads and passes each to a virtual handler.
 * OnMessage drops messages of a closed connection, and Dispatch reads the two header bytes, parses
 * the body and calls the handler. An exception from parsing or from a handler travels back to
 * OnMessage, which logs it and closes the connection. Replies go the other way through
 * SendTarnelMessage, and errors pass through ForPeer first, which decides whether the stack trace
 * leaves this side.
 */
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Rpc.Payload;
using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc;

/// <summary>
/// Handles the RPC messages of a connection. Each type of message has a handler, which rejects the message unless a derived class overrides
/// it.
/// </summary>
public abstract class RpcSessionBase
{
    public const byte MESSAGE_TOKEN = 241;

    private const string MiddlewareHint = "perhaps other side uses different list of middlewares (compression, encryption, auth, etc)";

    private readonly IRpcConnectionInternal connection;
    private readonly bool sendStackTraces;

    protected RpcSessionBase(RpcSessionContextBase sessionContext)
    {
        connection = sessionContext.ConnectionInternal ?? throw new ArgumentNullException(nameof(sessionContext.Connection));
        ILogManager logManager = sessionContext.LogManager ?? throw new ArgumentNullException(nameof(sessionContext.LogManager));
        sendStackTraces = sessionContext.SendStackTraces;

        Logger = logManager.GetLogger(nameof(RpcSessionBase));
        Logger.Meta["kind"] = GetType().Name;
        Logger.Meta["connection_id"] = Id;
        Logger.Meta["connection_endpoint"] = new RefLogLabel(() => connection.RemoteEndpoint);
        // Tag can be set after construction, so the label gets a delegate rather than the present
        // value.
        Logger.Meta["tag"] = new RefLogLabel(() => Tag);
        Logger.Meta["latency"] = new RefLogLabel(() => connection.Statistics.Latency.ToString());
        Logger.Debug($"{LogsSign} {this} created!");
    }

    public virtual object? Tag { get; set; }
    public long Id => connection.Id;
    public IRpcConnection Connection => connection;

    protected ILogger Logger { get; }
    protected string LogsSign => $"#{Id} ({GetType().Name})";

    /// <summary>Handles a message from the connection. If that fails, the connection closes.</summary>
    public void OnMessage(IRpcMessage rpcMessage)
    {
        // Messages can still arrive after the connection has closed. They are dropped here, so no
        // handler runs for them.
        if (!connection.Connected)
        {
            Logger.Debug($"{LogsSign} got message when connection closed. Ignoring...");
            return;
        }

        // Only exceptions thrown before the handler returns are caught here. A handler that starts
        // asynchronous work must deal with its failures itself.
        try
        {
            Dispatch(rpcMessage);
        }
        catch (Exception error)
        {
            Logger.Error($"{LogsSign} got an unhandled exception on {nameof(RpcSessionBase)}.{nameof(OnMessage)}(): {error}");
            connection.Close();
        }
    }

    /// <summary>Whether the session accepts messages of this class. Other messages close the connection before they are parsed.</summary>
    protected internal virtual bool Expects(Type messageClass) => true;

    /// <summary>
    /// Whether the session is over and only waits for the other side to disconnect. Further messages are then not even decompressed.
    /// </summary>
    protected internal virtual bool HasFinished => false;

    public override string ToString() => $"{GetType().Name}[connection_id={Id},endpoint={connection.RemoteEndpoint}]";

    /// <summary>
    /// These defaults throw, so a message type that a session does not override ends its connection
    /// through the catch in OnMessage.
    /// </summary>
    protected virtual void RemotingRequest(RemotingRequest request) => throw Unexpected(request);
    protected virtual void RemotingResponse(RemotingResponse response) => throw Unexpected(response);
    protected virtual void RemotingResponseError(RemotingResponseError error) => throw Unexpected(error);
    protected virtual void AuthenticationRequest(AuthenticationRequest request) => throw Unexpected(request);
    protected virtual void AuthenticationResponse(AuthenticationResponse response) => throw Unexpected(response);

    protected void CheckConnected()
    {
        if (!connection.Connected) throw NotEstablished();
    }

    protected Task SendTarnelMessage(ITarnelMessage message) => SendTarnelMessage(message, DeliveryType.ReliableOrdered, channel: 0);

    /// <summary>
    /// As the method is async, a failure to create or write the message ends up in the returned
    /// task and is not thrown at the caller. The message is disposed only after the send has
    /// completed.
    /// </summary>
    protected async Task SendTarnelMessage(ITarnelMessage message, DeliveryType deliveryType, int channel)
    {
        Logger.Trace($"{LogsSign} sending {message}");
        using RpcMessage rpcMessage = connection.CreateRpcMessage();
        message.WriteTo(rpcMessage);
        await connection.SendMessage(rpcMessage, deliveryType, channel).ConfigureAwait(false);
    }

    protected void CloseConnection() => connection.Close();

    /// <summary>Whether the session rejects all calls. Messages in their arguments are then not parsed.</summary>
    private protected virtual bool RejectsCalls => false;

    private protected static InvalidOperationException NotEstablished() => new("RpcSession is not established");

    /// <summary>
    /// A request that expects no response gets none, even for an error. Otherwise the reply repeats
    /// the request's id and method key, which tie it to the call.
    /// </summary>
    private protected void RespondWithError(RemotingRequest request, RemotingException error)
    {
        if (request.ExpectResponse) _ = SendTarnelMessage(new RemotingResponseError(request.RequestId, request.MethodKey, ForPeer(error)));
    }

    /// <summary>
    /// A non-null Exception is what marks the response as a rejection for AuthSessionClient.
    /// </summary>
    private protected Task RejectAuthentication(RemotingException error) =>
        SendTarnelMessage(new AuthenticationResponse { Exception = ForPeer(error) });

    private static NotSupportedException Unexpected(ITarnelMessage message) => new($"Got unexpected {message.GetType().Name}");

    private RemotingException ForPeer(RemotingException error) => sendStackTraces ? error : error.WithoutStackTrace();

    private void Dispatch(IRpcMessage message)
    {
        // The header must be read in this order: first the token 241, then the type. A message
        // that starts with 240, for example, throws here before its type is read.
        if (message.ReadByte() != MESSAGE_TOKEN) throw new ArgumentException($"Wrong message token, {MiddlewareHint}");

        // The cast accepts any byte, even one without a named type. Such values reach the default
        // case, which throws.
        var kind = (MessageType)message.ReadByte();
        switch (kind)
        {
            case MessageType.RpcRequest:
                // The flag must be set before Read parses the arguments, because it has no use
                // once they are parsed.
                if (RejectsCalls && message is RpcMessage call) call.SkipsMessages = true;
                RemotingRequest(Read(new RemotingRequest(), message));
                break;
            case MessageType.RpcResponse:
                RemotingResponse(Read(new RemotingResponse(), message));
                break;
            case MessageType.RpcResponseError:
                RemotingResponseError(Read(new RemotingResponseError(), message));
                break;
            case MessageType.AuthenticateRequest:
                AuthenticationRequest(Read(new AuthenticationRequest(), message));
                break;
            case MessageType.AuthenticateResponse:
                AuthenticationResponse(Read(new AuthenticationResponse(), message));
                break;
            default:
                throw new ArgumentException($"Wrong message type: {kind}, {MiddlewareHint}");
        }
    }

    /// <summary>
    /// The generic type lets each case pass the filled payload straight to its handler without a
    /// cast. Tracing comes after the merge, so the log shows the received values.
    /// </summary>
    private T Read<T>(T payload, IRpcMessage message) where T : ITarnelMessage
    {
        payload.MergeFrom(message);
        Logger.Trace($"{LogsSign} received {payload}");
        return payload;
    }
}
