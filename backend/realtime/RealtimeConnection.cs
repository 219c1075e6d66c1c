/*
 * Turns messages into frames for the UDP peer and dispatches received frames to handlers that
 * subclasses implement. SendMessage writes one type byte from TypeOf and then the message body.
 * OnMessageReceived passes a received frame to Handle, which reads that byte, lets Read fill a new
 * message from the rest and calls the matching handler. An exception on this receiving path is
 * logged and closes the connection, so a handler can reject a message by throwing.
 */
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Messages;
using Tarnel.Rpc;
using Tarnel.Rpc.Payload;
using Tarnel.Rpc.Serialization;
using Zelkor.ZelkorLib.Data.Messages.Realtime;

namespace Zelkor.ZelkorLib.Realtime;

/// <summary>The connection between a player and a room, on the client or the server. It closes if a message cannot be handled.</summary>
public abstract class RealtimeConnection : UdpConnection
{
    private readonly RpcSerializer rpcSerializer;

    protected RealtimeConnection(UdpPeer peer, RpcSerializer serializer) : base(peer)
    {
        rpcSerializer = serializer ?? throw new ArgumentNullException(nameof(serializer));
        Logger = peer.Configuration.LogManager.GetLogger(nameof(RealtimeConnection));
        Logger.Meta["connection_id"] = Id;
        Logger.Debug($"{this} created!");
    }

    protected ILogger Logger { get; }

    /// <summary>
    /// Sends a message. Messages with the same delivery type and channel are sent in the order of the calls, even if the caller does not
    /// await the task.
    /// </summary>
    public async Task SendMessage(ITarnelMessage message, DeliveryType deliveryType, int channel)
    {
        ArgumentNullException.ThrowIfNull(message);
        using var frame = new RpcMessage(rpcSerializer, Parent.CreateMessage());
        frame.Write((byte)TypeOf(message));
        if (message is RemotingRequest call) call.WriteBodyTo(frame);
        else message.WriteTo(frame);

        // The code up to this call runs synchronously in the caller, which is what keeps frames in
        // call order. An await placed before it would break that order.
        await SendMessageAsync(new UdpRawMessage((RawMessage)frame, deliveryType, channel)).ConfigureAwait(false);
    }

    protected override void OnMessageReceived(UdpRawMessage message)
    {
        try
        {
            using var frame = new RpcMessage(rpcSerializer, message.Message);
            Handle(frame);
        }
        catch (Exception error)
        {
            Logger.Error($"Unhandled exception in {nameof(RealtimeConnection)}: {error}");
            // The task is discarded because this method is synchronous and cannot await the close.
            _ = CloseAsync();
        }
    }

    protected abstract void OnHailMessage(HailMessage message);

    protected abstract void OnRoomInitialData(RoomInitialData data);

    protected abstract void OnRoomPropsChanged(RoomPropsChanged message);

    protected abstract void OnPlayerPropsChanged(PlayerPropsChanged message);

    protected abstract void OnRemotingRequest(RemotingRequest request);

    /// <summary>
    /// Must agree with the switch in Handle: a new message type needs a FrameType value and a case
    /// in both places. An unlisted type throws here, before anything is sent.
    /// </summary>
    private static FrameType TypeOf(ITarnelMessage message) => message switch
    {
        RemotingRequest => FrameType.RemoteCall,
        RoomInitialData => FrameType.RoomInitialData,
        RoomPropsChanged => FrameType.RoomPropsChanged,
        PlayerPropsChanged => FrameType.PlayerPropsChanged,
        HailMessage => FrameType.Hail,
        _ => throw new ArgumentException($"Wrong message type {message.GetType().Name}"),
    };

    private static T Read<T>(RpcMessage frame) where T : ITarnelMessage, new()
    {
        var message = new T();
        message.MergeFrom(frame);
        return message;
    }

    private void Handle(RpcMessage frame)
    {
        byte type = frame.ReadByte();
        // The cast accepts undefined values, so a first byte of 9 passes it, matches no case and
        // ends in the exception below, which closes the connection.
        switch ((FrameType)type)
        {
            case FrameType.RemoteCall: OnRemotingRequest(Read<RemotingRequest>(frame)); break;
            case FrameType.RoomInitialData: OnRoomInitialData(Read<RoomInitialData>(frame)); break;
            case FrameType.RoomPropsChanged: OnRoomPropsChanged(Read<RoomPropsChanged>(frame)); break;
            case FrameType.PlayerPropsChanged: OnPlayerPropsChanged(Read<PlayerPropsChanged>(frame)); break;
            case FrameType.Hail: OnHailMessage(Read<HailMessage>(frame)); break;
            default: throw new InvalidDataException($"Wrong message type: {type}");
        }
    }
}
