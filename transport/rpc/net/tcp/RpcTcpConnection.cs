using Tarnel.Networking;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Tcp;
using Tarnel.Networking.Tcp.Events;
using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>A TCP connection with one RPC session.</summary>
public class RpcTcpConnection : TcpConnection, ISessionCarrier
{
    private readonly RpcConfiguration configuration;

    public RpcTcpConnection(TcpPeer parent, IRpcPeer rpcPeer, RpcConfiguration configuration) : base(parent)
    {
        Link = new RpcLink(this, nameof(RpcTcpConnection), rpcPeer, configuration, parent.Configuration);
        this.configuration = configuration;
    }

    public RpcSession? Session => Link.Session;
    public int MaxUnpackedMessageSize => Link.LimitIfUnauthenticated(configuration.MaxUnpackedMessageSize);

    IConnectionStatistics IRpcConnection.Statistics => Statistics;

    internal RpcLink Link { get; }

    protected internal override bool IsUnauthenticated => Link.IsUnauthenticated || Session is { IsUnauthenticated: true };

    protected override int MaxMessageSize => Link.LimitIfUnauthenticated(base.MaxMessageSize);

    /// <inheritdoc cref="RpcLink.Start"/>
    public Task Start(CancellationToken cancellationToken = default) => Link.Start(cancellationToken);

    public Task StartClientSession(bool authRequired, object? authObject, CancellationToken cancellationToken = default) =>
        Link.StartClientSession(authRequired, authObject, cancellationToken);

    public void StartServerSession() => Link.StartServerSession<RpcTcpConfigurationServer>();

    void ISessionCarrier.Close(Exception error) => Close(error);

    Task ISessionCarrier.Transmit(RawMessage message, DeliveryType deliveryType, int channel) => SendMessageAsync(message);

    public RawMessage CreateMessage(int length = 0) => Parent.CreateMessage(length);

    public RpcMessage CreateRpcMessage() => CreateRpcMessage(0);

    public RpcMessage CreateRpcMessage(int length) => new(configuration.Serializer, CreateMessage(length));

    public Task SendMessage(RpcMessage message, DeliveryType deliveryType, int channel) =>
        SendMessageWithMiddlewaresAsync((RawMessage)message, deliveryType, channel);

    /// <inheritdoc cref="RpcLink.SendAsync"/>
    public Task SendMessageWithMiddlewaresAsync(RawMessage message, DeliveryType deliveryType, int channel) =>
        Link.SendAsync(message, deliveryType, channel);

    protected override void OnMessageReceived(MessageEventArgs args) => Link.Receive(args.Message);

    protected override void PollEventsInternal()
    {
        base.PollEventsInternal();
        Link.Poll();
    }

    protected internal override void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
        base.OnConnectionClosed(args);
        Link.CloseSession();
    }

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        Link.Dispose();
    }
}
