using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Events;
using Tarnel.Rpc.Payload;
using Tarnel.Rpc.Serialization;
using Tarnel.Util;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Data.Messages.Realtime;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.ZelkorLib.Realtime;

/// <summary>
/// A client's connection to one room. It joins the room and then applies the server's changes to the client's copy of it.
/// </summary>
public class RealtimeConnectionClient(UdpClient udpClient, RealtimeConfigurationClient configuration, RpcSerializer serializer)
    : RealtimeConnection(udpClient, serializer)
{
    // Completes with true when the client has joined the room, or with false if the connection closes before that.
    private volatile TaskCompletionSource<bool>? pendingJoin;

    private volatile bool joined;

    /// <summary>The reason for the close. Null while the connection is open.</summary>
    public ConnectionClose? ConnectionCloseInfo { get; private set; }

    public ClientGameRoom? GameRoom { get; private set; }

    /// <summary>Joins a room. This has its own timeout, because a server that only answers pings seems to be alive.</summary>
    public async Task JoinRoom(Guid guid)
    {
        var join = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        pendingJoin = join;
        try
        {
            var hail = new HailMessage(guid, configuration.PlayerCredentials, Constants.PROTOCOL_VERSION);
            await SendMessage(hail, DeliveryType.ReliableOrdered, channel: 0).ConfigureAwait(false);
            if (!await join.Task.TimeoutAfter(configuration.ConnectionTimeout, default, configuration.Time).ConfigureAwait(false))
                throw new InvalidOperationException("Connection closed prematurely");
        }
        finally
        {
            pendingJoin = null;
        }
    }

    protected override void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
        base.OnConnectionClosed(args);
        ConnectionCloseInfo = new ConnectionClose(ReasonOf(args.Reason), "No additional info found");
        pendingJoin?.TrySetResult(false);
        GameRoom?.OnDisconnect();
    }

    protected override void OnRoomInitialData(RoomInitialData data)
    {
        if (joined || pendingJoin is not { } join) throw new InvalidOperationException("Wrong state for OnRoomInitialData");

        Logger.Debug($"Got room initial data {data}");
        var context = new ClientRoomCreationContext(configuration.PlayerCredentials.Id, data, this, configuration);
        GameRoom = configuration.RoomFactory!.CreateRoom(context);

        // The client counts as joined before the task completes, because the next message may already change this room.
        joined = true;
        join.TrySetResult(true);
    }

    protected override void OnRoomPropsChanged(RoomPropsChanged message)
    {
        ClientGameRoom room = JoinedRoom("Wrong state for RoomPropsChanged, we're not joined");
        Logger.Debug($"Room properties changed {message}");
        room.PropsChanged(message, initial: false);
    }

    protected override void OnPlayerPropsChanged(PlayerPropsChanged message) =>
        JoinedRoom("Wrong state for PlayerPropsChanged").GetPlayer(message.Id).PropsChanged(message.KvChanges, silentKvEvents: false);

    protected override void OnRemotingRequest(RemotingRequest request)
    {
        Logger.Debug($"Got remoting request {request}");
        if (GameRoom is null) Logger.Warn("Room doesn't exists yet. Possible early data packet. Dropping...");
        else if (request.HasArgument) GameRoom.ExecuteRpc(request.MethodKey, request.Argument);
        else GameRoom.ExecuteRpc(request.MethodKey);
    }

    protected override void OnHailMessage(HailMessage message) => throw new NotSupportedException();

    private static ConnectionCloseReason ReasonOf(DisconnectReason reason) => reason switch
    {
        DisconnectReason.ClosedByThisPeer => ConnectionCloseReason.ConnectionResetByClient,
        DisconnectReason.ClosedByOtherPeer => ConnectionCloseReason.ConnectionResetByServer,
        DisconnectReason.Timeout => ConnectionCloseReason.ConnectionTimeout,
        DisconnectReason.Error => ConnectionCloseReason.UnknownError,
    };

    private ClientGameRoom JoinedRoom(string problem) => joined ? GameRoom! : throw new InvalidOperationException(problem);
}
