using System.Net;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Events;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Realtime.Events;
using Zelkor.ZelkorLib.Realtime.Rooms;
using Zelkor.ZelkorLib.Service;
using Zelkor.ZelkorLib.Util;

namespace Zelkor.ZelkorLib.Realtime;

/// <summary>Connects a game to realtime rooms.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public class RealtimeClient : IPeer
{
    private readonly UdpClientWrapper client;
    private readonly ILogger logger;

    public RealtimeClient(RealtimeConfigurationClient configuration)
    {
        if (configuration.RoomFactory is null) throw new ArgumentNullException("RoomFactory can not be null");

        configuration.Lock();
        Configuration = configuration;
        logger = configuration.LogManager.GetLogger(nameof(RealtimeClient));

        var serializer = new ZelkorSerializer();
        serializer.RegisterTypesFromAttribute(configuration.RoomFactory.GetType().Assembly);
        client = new UdpClientWrapper(this, serializer);
    }

    public event DOnStatusChange? OnStatusChangeEvent;

    public event DOnConnectionClosed? OnConnectionClosedEvent;

    public RealtimeConfigurationClient Configuration { get; }
    public UdpClientStatus Status => client.Status;
    public ClientGameRoom? Room => Connection?.GameRoom;
    public IConnectionStatistics? Statistics => client.Statistics;

    private RealtimeConnectionClient? Connection => client.Connection as RealtimeConnectionClient;

    public virtual void Start() => client.Start();

    public virtual void Shutdown() => client.Shutdown();

    public T? GetRoom<T>() where T : ClientGameRoom => Room as T;

    public Task ConnectAsync(Endpoint endpoint, Guid roomGuid) => ConnectAsync(endpoint.NodeIp4, endpoint.RealtimePort, roomGuid);

    public virtual Task ConnectAsync(string hostIp, int port, Guid roomGuid) =>
        ConnectAsync(new IPEndPoint(IPAddress.Parse(hostIp), port), roomGuid);

    /// <summary>Connects to a server and joins a room. If the task fails, the client can connect again.</summary>
    public virtual async Task ConnectAsync(IPEndPoint endpoint, Guid roomGuid)
    {
        await client.ConnectAsync(endpoint).ConfigureAwait(false);
        RealtimeConnectionClient connection = Connection ?? throw new InvalidOperationException("Connection closed prematurely");
        try
        {
            await connection.JoinRoom(roomGuid).ConfigureAwait(false);
        }
        catch
        {
            // Disconnects only this connection. An event handler may already have opened the next one, which must stay open.
            if (Connection == connection) await Disconnect().ConfigureAwait(false);
            throw;
        }
    }

    public Task Disconnect() => client.Connection is null ? Task.CompletedTask : client.DisconnectAsync();

    public Task DisconnectAsync() => Disconnect();

    protected virtual void OnStatusChange(UdpConnectionStatus status)
    {
    }

    protected virtual void OnConnectionClosed(ConnectionCloseEventArgs args)
    {
    }

    private void RelayStatus(UdpConnectionStatus status)
    {
        SafeInvoke(() => OnStatusChange(status), nameof(OnStatusChange));
        SafeInvoke(() => OnStatusChangeEvent?.Invoke(status), nameof(OnStatusChangeEvent));
    }

    private void RelayClosed(RealtimeConnectionClient connection)
    {
        var args = new ConnectionCloseEventArgs(connection.ConnectionCloseInfo!.Reason, connection.ConnectionCloseInfo.Message);
        SafeInvoke(() => OnConnectionClosed(args), nameof(OnConnectionClosed));
        SafeInvoke(() => OnConnectionClosedEvent?.Invoke(args), nameof(OnConnectionClosedEvent));
    }

    private void SafeInvoke(Action action, string name) =>
        logger.SafeInvoke(action, $"Unhandled exception on {nameof(RealtimeClient)}.{name}");

    private sealed class UdpClientWrapper(RealtimeClient parent, ZelkorSerializer serializer)
        : UdpClient(parent.Configuration.BuildPeerConfiguration())
    {
        protected override UdpConnection CreateConnection() => new RealtimeConnectionClient(this, parent.Configuration, serializer);

        protected override void OnConnectionStatusChanged(ConnectionStatusChangedEventArgs args) => parent.RelayStatus(args.Status);

        protected override void OnConnectionClosed(ConnectionClosedEventArgs args) =>
            parent.RelayClosed((RealtimeConnectionClient)args.Connection);
    }
}
