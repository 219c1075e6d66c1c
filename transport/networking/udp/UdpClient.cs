using System.Net;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Exceptions;

namespace Tarnel.Networking.Udp;

/// <summary>A UDP client with at most one connection at a time.</summary>
public class UdpClient(UdpConfigurationClient configuration) : UdpPeer(configuration, nameof(UdpClient))
{
    private readonly Lock mutex = new();
    private readonly EventQueue<ClientStatusChangedEventArgs> statusEvents = new();

    // Each connection has its own socket and keeps it for a short time after its end, to complete the disconnect. Therefore, the next
    // connection need not wait for this.
    private volatile ActiveConnection[] activeConnections = [];

    public UdpClientStatus Status { get; private set; }
    public UdpConnection? Connection { get; private set; }
    public UdpConnectionStatistics? Statistics => Connection?.Statistics;

    public async Task ConnectAsync(string host, int port, CancellationToken cancellationToken = default)
    {
        CheckStarted();
        IPAddress address = await ResolveAsync(host, cancellationToken).ConfigureAwait(false);
        await ConnectAsync(new IPEndPoint(address, port), cancellationToken).ConfigureAwait(false);
    }

    public async Task ConnectAsync(IPEndPoint endpoint, CancellationToken cancellationToken = default)
    {
        CheckStarted();
        UdpConnection connection = CreateOwnConnection();
        Begin(connection);
        try
        {
            // A handler of the status event may have shut the client down.
            if (Connection != connection) throw ClosedPrematurely();

            Open(connection, new UdpNetEndpoint(endpoint));
            await connection.Connect(cancellationToken).ConfigureAwait(false);
            if (!Advance(connection, UdpClientStatus.Connected)) throw ClosedPrematurely();
        }
        catch
        {
            await DisconnectAsync(connection).ConfigureAwait(false);
            throw;
        }
    }

    public Task DisconnectAsync()
    {
        CheckStarted();
        return Connection is { } connection ? DisconnectAsync(connection) : Task.CompletedTask;
    }

    public override void Shutdown()
    {
        if (Connection is { } connection)
        {
            connection.CloseImmediately();
            Advance(connection, UdpClientStatus.Disconnected);
        }

        base.Shutdown();
        foreach (ActiveConnection active in activeConnections)
            Release(active);
    }

    internal override void OnConnectionClosedInternal(ConnectionClosedEventArgs args)
    {
        Advance(args.Connection, UdpClientStatus.Disconnected);
        base.OnConnectionClosedInternal(args);
    }

    protected virtual void OnClientStatusChanged(ClientStatusChangedEventArgs args)
    {
    }

    private protected override void PollEventsInternal()
    {
        foreach (ActiveConnection active in activeConnections)
        {
            active.Socket.PollEvents(connections: 1);
            if (!active.Connection.PollEvents()) Release(active);
        }
    }

    private static ConnectionException ClosedPrematurely() =>
        ConnectionException.CreateFromReasonForConnect(DisconnectReason.ClosedByThisPeer);

    private async Task DisconnectAsync(UdpConnection connection)
    {
        Advance(connection, UdpClientStatus.Disconnecting);
        await connection.CloseAsync().ConfigureAwait(false);
        Advance(connection, UdpClientStatus.Disconnected);
    }

    private void Open(UdpConnection connection, UdpNetEndpoint endpoint)
    {
        IDatagramSocket socket = Bind(new IPEndPoint(IPAddress.Any, 0), (datagram, from) =>
        {
            if (from.Equals(endpoint.Address)) connection.OnDatagram(datagram);
            else datagram.Dispose();
        });
        connection.Init(endpoint, socket, isClientConnection: true);
        var active = new ActiveConnection(connection, socket);
        lock (mutex) activeConnections = [.. activeConnections, active];
        socket.Start();
        if (IsStarted) return;

        // If the client was shut down before the connection was added to the list, the shutdown did not release the connection. So it is
        // released here.
        Release(active);
        LocalEndpoint = null;
        throw ClosedPrematurely();
    }

    private void Release(ActiveConnection active)
    {
        lock (mutex) activeConnections = [.. activeConnections.Where(other => other != active)];
        active.Connection.Dispose();
        active.Socket.Dispose();
    }

    private void Begin(UdpConnection connection)
    {
        lock (mutex)
        {
            if (Status != UdpClientStatus.Disconnected)
                throw new InvalidOperationException($"Wrong {nameof(UdpClient)} status {Status}, {UdpClientStatus.Disconnected} expected");

            Connection = connection;
            ChangeStatus(UdpClientStatus.Connecting);
        }
        statusEvents.Flush(RaiseStatusChanged);
    }

    /// <summary>
    /// Changes the client's status. Returns false if the connection is no longer the current one or was closed while it opened.
    /// </summary>
    private bool Advance(UdpConnection connection, UdpClientStatus newStatus)
    {
        lock (mutex)
        {
            if (Connection != connection || newStatus <= Status && newStatus != UdpClientStatus.Disconnected) return false;

            ChangeStatus(newStatus);
            if (newStatus == UdpClientStatus.Disconnected)
            {
                Connection = null;
                LocalEndpoint = null;
            }
        }
        statusEvents.Flush(RaiseStatusChanged);
        return true;
    }

    private void ChangeStatus(UdpClientStatus newStatus)
    {
        Logger.Info($"{nameof(UdpClient)} status changed from {Status} to {newStatus}");
        Status = newStatus;
        statusEvents.Add(new ClientStatusChangedEventArgs(newStatus, this));
    }

    private void RaiseStatusChanged(ClientStatusChangedEventArgs args) =>
        configuration.SynchronizeSafe(Logger, "UdpClient.OnClientStatusChanged", () => OnClientStatusChanged(args));

    private sealed record ActiveConnection(UdpConnection Connection, IDatagramSocket Socket);
}
