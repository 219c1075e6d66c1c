/*
 * Accepts datagrams on one socket and routes each to the connection of its sender's address. A
 * first connect request creates a connection, which counts as unverified until TryAdmit moves it
 * to the admitted ones, if a slot is free. Receiving threads enter through OnDatagram, while
 * PollEventsInternal drives the connections and removes those that have ended. The address map is
 * concurrent, but the unverified list and the admitted set are each guarded by a lock on
 * themselves.
 */
using System.Collections.Concurrent;
using System.Net;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

/// <summary>A UDP server with one connection for each remote address.</summary>
public class UdpServer(UdpConfigurationServer configuration) : UdpPeer(configuration, nameof(UdpServer))
{
    // The maximum number of clients that have not proven their address yet. Attackers can send any number of requests with forged
    // addresses.
    private const int MaxUnverifiedConnections = 4096;

    private readonly ConcurrentDictionary<UdpNetEndpoint, UdpConnection> connections = new(new UdpNetEndpoint.ByAddress());
    /// <summary>
    /// Ordered by creation, so the first entry is the oldest. Its lock also covers the socket check
    /// in Add and the clearing of the socket in Shutdown.
    /// </summary>
    private readonly LinkedList<UdpConnection> unverified = [];
    private readonly HashSet<UdpConnection> admitted = [];
    private IDatagramSocket? socket;

    public IReadOnlyDictionary<UdpNetEndpoint, UdpConnection> Connections => connections;

    public void Listen(int port) => Listen(null, port);

    /// <summary>Listens on an IPv4 address, or on all local ones if the host is null or empty.</summary>
    public void Listen(string? host, int port) =>
        Listen(new IPEndPoint(string.IsNullOrEmpty(host) ? IPAddress.Any : IPAddress.Parse(host), port));

    public void Listen(IPEndPoint endpoint)
    {
        CheckStarted();
        if (socket is not null) throw new InvalidOperationException("Socket already bound to this peer");

        // The field is set before the socket starts, because Add creates no connection while it is
        // null.
        socket = Bind(endpoint, OnDatagram);
        socket.Start();
        Logger.Info($"Listening on {LocalEndpoint}");
    }

    public override void Shutdown()
    {
        base.Shutdown();
        IDatagramSocket? closed;
        lock (unverified) (closed, socket) = (socket, null); // after this line, no connection can be added
        closed?.Dispose();
        LocalEndpoint = null;
        foreach ((_, UdpConnection connection) in connections)
            Remove(connection);
    }

    internal override bool OnAcceptConnectionInternal(OnAcceptConnectionEventArgs args)
    {
        // This check reserves nothing. Several clients can pass it for the same last slot, and
        // TryAdmit then decides.
        bool isAccepted = HasFreeSlot() && OnAcceptConnectionUnsynchronized(args);
        Logger.Debug($"{(isAccepted ? "Accepting" : "Rejecting")} connection from {args.Endpoint}");
        return isAccepted;
    }

    internal override bool TryAdmit(UdpConnection connection)
    {
        lock (unverified) unverified.Remove(connection);
        // The count and the insertion share one lock, so two clients cannot both take the last
        // slot. HasFreeSlot locks the same object again, which a thread may do. A connection that
        // is already admitted gets false.
        lock (admitted) return HasFreeSlot() && admitted.Add(connection);
    }

    internal override void OnConnectionStatusChangedInternal(ConnectionStatusChangedEventArgs args)
    {
        // Frees the slot before the event is passed on.
        if (args.Status == UdpConnectionStatus.Disconnected)
            lock (admitted) admitted.Remove(args.Connection);
        base.OnConnectionStatusChangedInternal(args);
    }

    /// <summary>Lets a derived server reject a new client. It is not called on the configured synchronization context.</summary>
    protected virtual bool OnAcceptConnectionUnsynchronized(OnAcceptConnectionEventArgs args) => true;

    private protected override void PollEventsInternal()
    {
        socket?.PollEvents(connections.Count);
        // Removing entries during this loop is allowed, because a ConcurrentDictionary can be
        // changed while it is enumerated.
        foreach ((_, UdpConnection connection) in connections)
            if (!connection.PollEvents()) Remove(connection);
    }

    private bool HasFreeSlot()
    {
        lock (admitted) return admitted.Count < configuration.MaximumConnections;
    }

    private void OnDatagram(Datagram datagram, SocketAddress from)
    {
        UdpConnection? connection = Find(from);
        // An unknown sender gives null, which also differs from false, so only an existing
        // connection that is not replaceable prevents a new one.
        if (datagram is { Type: MessageType.ConnectReq, Sequence: 0 } && connection?.IsReplaceable() != false)
            connection = Add(from, replaced: connection);

        if (connection is null) datagram.Dispose();
        else connection.OnDatagram(datagram);
    }

    /// <summary>
    /// The lookup by SocketAddress works only because the dictionary was created with the ByAddress
    /// comparer.
    /// </summary>
    private UdpConnection? Find(SocketAddress from) =>
        connections.GetAlternateLookup<SocketAddress>().TryGetValue(from, out UdpConnection? connection) ? connection : null;

    private UdpConnection? Add(SocketAddress from, UdpConnection? replaced)
    {
        UdpConnection? oldest = null;
        UdpConnection connection;
        lock (unverified)
        {
            // Several threads may handle copies of the same request, so another one may already have created the connection.
            if (Find(from) is { } known && known != replaced) return known;
            if (socket is null) return null;

            connection = CreateOwnConnection();
            connection.Init(UdpNetEndpoint.From(from), socket, isClientConnection: false);
            connections[connection.EndPoint] = connection;
            unverified.AddLast(connection);
            // The 4097th entry makes the first one the victim. It is only chosen here and is
            // removed after the lock is released.
            if (unverified.Count > MaxUnverifiedConnections) oldest = unverified.First!.Value;
        }
        Logger.Debug($"Connection added to the server {connection}");
        replaced?.Dispose();
        if (oldest is not null) Remove(oldest);
        return connection;
    }

    private void Remove(UdpConnection connection)
    {
        lock (unverified) unverified.Remove(connection);
        // Compares the value as well as the key, so removing a replaced connection leaves its
        // successor at the same address in place.
        if (connections.TryRemove(KeyValuePair.Create(connection.EndPoint, connection)))
            Logger.Debug($"Connection removed from server {connection} ({connections.Count} left)");
        connection.Dispose();
    }
}
