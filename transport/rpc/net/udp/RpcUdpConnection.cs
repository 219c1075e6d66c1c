using System.Net.Sockets;
using Tarnel.Networking;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Messages;
using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Net.Udp;

/// <summary>A UDP connection with one RPC session.</summary>
public class RpcUdpConnection : UdpConnection, ISessionCarrier
{
    private readonly RpcConfiguration configuration;

    public RpcUdpConnection(UdpPeer parent, IRpcPeer rpcPeer, RpcConfiguration configuration) : base(parent)
    {
        Link = new RpcLink(this, nameof(RpcUdpConnection), rpcPeer, configuration, parent.Configuration);
        this.configuration = configuration;
    }

    public RpcSession? Session => Link.Session;
    public System.Net.EndPoint? RemoteEndpoint => EndPoint.EndPoint;
    public int MaxUnpackedMessageSize => Link.LimitIfUnauthenticated(configuration.MaxUnpackedMessageSize);

    /// <summary>The error with which this side closed the connection. Null if it was closed in another way.</summary>
    public Exception? ClosingException { get; private set; }

    IConnectionStatistics IRpcConnection.Statistics => Statistics;

    internal RpcLink Link { get; }

    protected override int MaxMessageSize => Link.LimitIfUnauthenticated(base.MaxMessageSize);

    /// <inheritdoc cref="RpcLink.Start"/>
    public Task Start(CancellationToken cancellationToken = default) => Link.Start(cancellationToken);

    public Task StartClientSession(bool authRequired, object? authObject, CancellationToken cancellationToken = default) =>
        Link.StartClientSession(authRequired, authObject, cancellationToken);

    public void StartServerSession() => Link.StartServerSession<RpcUdpConfigurationServer>();

    /// <summary>Sends a disconnect request and does not wait for the response.</summary>
    public void Close() => _ = CloseAsync();

    void ISessionCarrier.Close(Exception error)
    {
        ClosingException ??= error;
        Close();
    }

    Task ISessionCarrier.Transmit(RawMessage message, DeliveryType deliveryType, int channel)
    {
        // An unreliable message that is too long is dropped without an error, because such messages may get lost anyway. When the maximum
        // datagram size has grown, the next one may fit.
        if (deliveryType is DeliveryType.Unreliable or DeliveryType.UnreliableSequenced && !FitsOneDatagram(message))
        {
            Link.LogDropped($"{message.Length} bytes are too long for an unreliable datagram");
            return Task.CompletedTask;
        }
        Task sent = SendMessageAsync(new UdpRawMessage(message, deliveryType, channel));
        return sent.IsCompletedSuccessfully ? sent : TolerateLossAsync(sent);
    }

    public RawMessage CreateMessage(int length = 0) => Parent.CreateMessage(length);

    public RpcMessage CreateRpcMessage() => CreateRpcMessage(0);

    public RpcMessage CreateRpcMessage(int length) => new(configuration.Serializer, CreateMessage(length));

    public Task SendMessage(RpcMessage message, DeliveryType deliveryType, int channel) =>
        SendMessageWithMiddlewaresAsync((RawMessage)message, deliveryType, channel);

    /// <inheritdoc cref="RpcLink.SendAsync"/>
    public Task SendMessageWithMiddlewaresAsync(RawMessage message, DeliveryType deliveryType, int channel) =>
        Link.SendAsync(message, deliveryType, channel);

    public override void Dispose()
    {
        base.Dispose();
        Link.Dispose();
        GC.SuppressFinalize(this);
    }

    protected override void OnMessageReceived(UdpRawMessage message)
    {
        // Handshake messages use only this channel, because it keeps their order.
        if (message is { DeliveryType: DeliveryType.ReliableOrdered, Channel: 0 }) Link.Receive(message.Message);
        else Link.ReceiveFromOtherChannel(message.Message);
    }

    protected override void PollEventsInternal()
    {
        base.PollEventsInternal();
        Link.Poll();
    }

    protected internal override void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
        base.OnConnectionClosed(args);
        Link.CloseSession();

        // The link is disposed here and not only with the connection, because the server remembers a closed connection for a while.
        Link.Dispose();
    }

    // A short network failure is treated like lost datagrams: reliable messages are sent again, and a longer failure causes a timeout.
    private async Task TolerateLossAsync(Task sent)
    {
        try
        {
            await sent.ConfigureAwait(false);
        }
        catch (SocketException error)
        {
            Link.LogDropped(error.Message);
        }
    }

    private bool FitsOneDatagram(RawMessage message) => message.Length + Datagram.GetHeaderSize(fragmented: false) <= Mtu;
}
