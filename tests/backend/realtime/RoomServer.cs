/*
 * Puts a `RoomHost` behind a real UDP socket on the local machine, so that clients can be tested
 * over the network. Each connection is a `PlayerConnection`, which joins the room when the hail
 * message arrives, passes remote calls to the room and cleans up its player when it closes. A test
 * can set `OnHail` to take over after the hail message and, for example, send raw frames to the
 * client.
 */
using System.Net;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Messages;
using Tarnel.Rpc.Payload;
using Tarnel.Rpc.Serialization;
using Tarnel.Tests;
using Zelkor.ZelkorLib.Data.Messages.Realtime;
using Zelkor.ZelkorLib.Realtime;
using Zelkor.ZelkorLib.Realtime.Players;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.Tests.Realtime;

/// <summary>A UDP server that lets players join the room of a host.</summary>
internal sealed class RoomServer : UdpServer, IDisposable
{
    private readonly RoomHost host;

    private RoomServer(RoomHost host, UdpConfigurationServer configuration) : base(configuration) => this.host = host;

    /// <summary>
    /// Has a value only after `Listen`, which `Listening` calls before it returns the server.
    /// </summary>
    public IPEndPoint Endpoint => LocalEndpoint!;

    /// <summary>If this is set, connecting players do not join the room. Instead, this action runs for each of them.</summary>
    public Action<PlayerConnection>? OnHail { get; set; }

    public static RoomServer Listening(RoomHost host)
    {
        var server = new RoomServer(host, new UdpConfigurationServer { ConnectionTimeout = (int)Eventually.Timeout.TotalMilliseconds });
        server.Start();
        // Port 0 lets the system choose a free port, so servers can run side by side. Clients find
        // the port in `Endpoint`.
        server.Listen("127.0.0.1", 0);
        return server;
    }

    public void Dispose() => Shutdown();

    protected override UdpConnection CreateConnection() => new PlayerConnection(this);

    /// <summary>The server side of the connection to one player. It lets this player join the room.</summary>
    internal sealed class PlayerConnection(RoomServer server) : RealtimeConnection(server, new RpcSerializer()), IRealtimeConnectionServer
    {
        /// <summary>
        /// Stays null if the room rejects the player or if `OnHail` handles the connection.
        /// </summary>
        private NetworkPlayer? player;

        /// <summary>
        /// The reason is not passed on: the client just sees the connection close.
        /// </summary>
        public Task Kick(string reason) => CloseAsync();

        /// <summary>
        /// Sends the given bytes as they are, without the serializer, so a test can also send data
        /// that no message type would produce.
        /// </summary>
        public void SendFrame(string hex)
        {
            byte[] frame = Convert.FromHexString(hex.Replace(" ", ""));
            _ = SendMessageAsync(new UdpRawMessage(Parent.CreateMessage(frame), DeliveryType.ReliableOrdered, channel: 0));
        }

        protected override void OnHailMessage(HailMessage message)
        {
            if (server.OnHail is { } answer) answer(this);
            else TryAdmit(message.PlayerCredentials.Id);
        }

        /// <summary>
        /// Expects a player that has joined, because the room runs the method on behalf of that
        /// player.
        /// </summary>
        protected override void OnRemotingRequest(RemotingRequest request) =>
            server.host.Room.ExecuteRpc(request.MethodKey, player!, request.Argument);

        protected override void OnRoomInitialData(RoomInitialData data) => throw new NotSupportedException();

        protected override void OnRoomPropsChanged(RoomPropsChanged message) => throw new NotSupportedException();

        protected override void OnPlayerPropsChanged(PlayerPropsChanged message) => throw new NotSupportedException();

        /// <summary>
        /// This is where a player leaves the room, whether the client or the server closed the
        /// connection.
        /// </summary>
        protected override void OnConnectionClosed(ConnectionClosedEventArgs args) => player?.LeftCleanUp();

        private void TryAdmit(long id)
        {
            try
            {
                // The field is set after `Admit` returns. If it throws, there is no player to
                // clean up later, and closing the connection is enough.
                player = server.host.Admit(id, this);
            }
            catch (RoomJoinRejectedException)
            {
                _ = CloseAsync();
            }
        }
    }
}
