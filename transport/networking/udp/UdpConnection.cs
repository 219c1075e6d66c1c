using Tarnel.Logging;
using Tarnel.Networking.Udp.Channels;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Exceptions;
using Tarnel.Networking.Udp.Messages;
using Tarnel.Util;

namespace Tarnel.Networking.Udp;

/// <summary>A UDP connection to one remote address.</summary>
/// <remarks>
/// The connection is locked while it changes. Events are raised after that, because a handler may wait for another thread that needs the
/// lock.
/// </remarks>
public partial class UdpConnection : IDisposable
{
    public const int INITIAL_MTU = 508;

    // How long a client remembers a closed connection, so that it can acknowledge the server's disconnect request or response again. The
    // time is short so that the port soon becomes available.
    private const int ShortLinger = 500;

    // How long a disconnect waits for handlers of earlier events, because such a handler may itself wait for the disconnect.
    private static readonly TimeSpan MaxHandlerWait = TimeSpan.FromMilliseconds(500);

    // The speed, in bytes per millisecond, at which the other side should receive the remaining data during a disconnect. If it takes
    // longer, its packets no longer keep the connection open, so the connection closes after the normal timeout.
    private const int MinBytesPerMillisecond = 2;

    private readonly UdpConfigurationPeer configuration;
    private readonly ILogger logger;
    private readonly Lock sync = new();
    private readonly UdpEventQueue events;
    private readonly CancellationTokenSource closing = new();
    private readonly TaskCompletionSource connecting = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly TaskCompletionSource disconnecting = new(TaskCreationOptions.RunContinuationsAsynchronously);

    private IDatagramSocket? socket;
    private volatile UdpConnectionStatus status;
    private volatile DisconnectReason closeReason;
    private long lastStatusChange;
    private long lastReceived;
    private long disconnectDeadline;

    public UdpConnection(UdpPeer peer)
    {
        Parent = peer ?? throw new ArgumentNullException(nameof(peer));
        configuration = peer.Configuration;
        Id = peer.NextConnectionId();
        Statistics = new UdpConnectionStatistics(configuration.TimeProvider);
        lastStatusChange = lastReceived = Now;

        logger = configuration.LogManager.GetLogger(nameof(UdpConnection));
        logger.Meta["kind"] = GetType().Name;
        logger.Meta["id"] = Id;

        events = new UdpEventQueue(logger, Deliver);
        raiseMessageReceived = message => RaiseMessageReceived((UdpRawMessage)message!);
        service = (ReliableChannel)ChannelOf(ChannelDescriptor.ReliableService);
        pings = new Pings(Statistics);
        mtu = new MtuSearch(configuration, SendProbe, ended: () => logger.Debug($"#{Id} fixing MTU {Mtu}"));
        reassembly = new Reassembly(configuration.MemoryManager);
    }

    public UdpPeer Parent { get; }
    public UdpConnectionStatistics Statistics { get; }
    public object? Tag { get; set; }
    public long Id { get; }
    public UdpNetEndpoint EndPoint { get; private set; }
    public bool IsClientConnection { get; private set; }
    public UdpConnectionStatus Status => status;
    public bool Connected => status == UdpConnectionStatus.Connected;

    /// <summary>The current maximum size of a sent datagram.</summary>
    public int Mtu => mtu.Mtu;

    /// <summary>Cancelled when the connection closes.</summary>
    public CancellationToken CancellationToken => closing.Token;

    /// <summary>
    /// The current maximum size of a received message. A derived class can set a lower limit for unauthenticated clients.
    /// </summary>
    protected virtual int MaxMessageSize => configuration.MaxMessageSize;

    /// <summary>
    /// Requests the search for the maximum datagram size of the network. This changes nothing: unless the settings forbid it, a client
    /// searches after connecting anyway, and a server never does.
    /// </summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public void ExpandMTU()
    {
        lock (sync) mtu.Start();
    }

    /// <summary>Sends a disconnect request. The task completes when the other side has confirmed it or is considered lost.</summary>
    /// <remarks>
    /// The other side can delay this by receiving the earlier data slowly. <see cref="CloseImmediately()"/> does not wait.
    /// </remarks>
    public virtual Task CloseAsync()
    {
        lock (sync)
        {
            if (status == UdpConnectionStatus.InitialWaiting) Close(DisconnectReason.ClosedByThisPeer);
            else if (status < UdpConnectionStatus.Disconnecting) SendDisconnectRequest();
        }
        RaiseEvents();
        return disconnecting.Task;
    }

    /// <summary>Closes the connection without notifying the other side, which notices it after a timeout.</summary>
    public void CloseImmediately() => CloseImmediately(DisconnectReason.ClosedByThisPeer);

    public virtual void Dispose()
    {
        CloseImmediately();
        lock (sync) service.Dispose();
        GC.SuppressFinalize(this);
    }

    public override string ToString() => $"{nameof(UdpConnection)}[id={Id},endpoint={EndPoint}]";

    internal void Init(UdpNetEndpoint endPoint, IDatagramSocket openSocket, bool isClientConnection)
    {
        logger.Meta["endpoint"] = endPoint;
        EndPoint = endPoint;
        socket = openSocket;
        IsClientConnection = isClientConnection;
        logger.Debug($"#{Id} initialized!");
    }

    internal async Task Connect(CancellationToken cancellationToken)
    {
        lock (sync)
        {
            if (status != UdpConnectionStatus.InitialWaiting)
            {
                throw new InvalidOperationException(
                    $"Couldn't connect, wrong status: {status}, expected {UdpConnectionStatus.InitialWaiting}");
            }
            logger.Info($"#{Id} is connecting to {EndPoint}");
            ChangeStatus(UdpConnectionStatus.Connecting);
            SendService(MessageType.ConnectReq);
        }
        RaiseEvents();

        using CancellationTokenRegistration registration = cancellationToken.Register(() =>
        {
            connecting.TrySetCanceled(cancellationToken);
            CloseImmediately();
        });
        await connecting.Task.ConfigureAwait(false);
    }

    internal void CloseImmediately(DisconnectReason reason)
    {
        lock (sync) Close(reason);
        RaiseEvents();
    }

    /// <summary>
    /// Whether the same address can open a new connection in place of this closed one. Until the other side has acknowledged the disconnect
    /// response, a connection request is more likely a late copy of the one that opened this connection.
    /// </summary>
    internal bool IsReplaceable()
    {
        lock (sync)
        {
            return status == UdpConnectionStatus.Disconnected
                && (service.IsSettled || Now - lastStatusChange >= configuration.ConnectionTimeout);
        }
    }

    /// <summary>
    /// Repeats unacknowledged datagrams, sends pings and checks the timeouts. An exception closes only this connection. Returns false if
    /// the connection has nothing left to do and can be removed.
    /// </summary>
    internal bool PollEvents()
    {
        UdpConnectionStatus before = status;
        bool isNeeded = true;
        try
        {
            lock (sync) isNeeded = Poll(Now);
            if (Connected) PollEventsInternal();
        }
        catch (Exception error)
        {
            logger.Error($"{nameof(UdpConnection)}.{nameof(PollEvents)}() got an unhandled exception: {error}");
            lock (sync) Close(DisconnectReason.Error);
        }

        // The polling thread raises events only if the status has changed. Otherwise, it would often deliver messages, and their handlers
        // would delay the polling of all other connections.
        if (status != before) RaiseEvents();
        return isNeeded;
    }

    // Lets a derived class handle a change of the status. Like all event methods of this class, this is never called while the connection
    // is locked, and never at the same time as another one.
    protected internal virtual void OnStatusChanged(ConnectionStatusChangedEventArgs args)
    {
    }

    protected internal virtual void OnConnectionOpened(ConnectionOpenedEventArgs args)
    {
    }

    protected internal virtual void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
    }

    /// <summary>Handles a received message. An override must dispose the message.</summary>
    protected virtual void OnMessageReceived(UdpRawMessage message) => message.Dispose();

    /// <summary>Lets a derived class do regular work on the polling thread while the connection is open.</summary>
    protected virtual void PollEventsInternal()
    {
    }

    private bool Poll(long now)
    {
        Statistics.PollEvents();
        if (status == UdpConnectionStatus.Disconnected) return IsRemembered(now);

        if (Connected) mtu.Poll(now);
        KeepAlive(now);
        if (!IsAddressUnverified)
            foreach (ChannelBase? channel in channels) channel?.PollEvents();

        if (now - lastReceived >= configuration.ConnectionTimeout) Close(DisconnectReason.Timeout);
        else CheckBacklog();
        return true;
    }

    private bool IsRemembered(long now)
    {
        long sinceClose = now - lastStatusChange;
        if (sinceClose >= configuration.ConnectionTimeout) service.Dispose();
        if (!IsAddressUnverified) service.PollEvents();
        return !service.IsSettled || wasOpened && sinceClose <= (IsClientConnection ? ShortLinger : configuration.ConnectionLingerTimeout);
    }

    private void ChangeStatus(UdpConnectionStatus newStatus)
    {
        // On a server, the status changes of a connection that has not opened yet are only debug messages, because an attacker could cause
        // any number of them.
        if (wasOpened || IsClientConnection) logger.Info($"#{Id} changed status from {status} to {newStatus}");
        else logger.Debug($"#{Id} changed status from {status} to {newStatus}");
        status = newStatus;
        lastStatusChange = lastReceived = Now;

        var args = new ConnectionStatusChangedEventArgs(newStatus, this);
        events.Add(() =>
        {
            configuration.SynchronizeSafe(logger, "UdpConnection.OnStatusChanged", () => OnStatusChanged(args));
            Parent.OnConnectionStatusChangedInternal(args);
        });
    }

    private void SendDisconnectRequest()
    {
        // The more data is unacknowledged, the longer the disconnect may take. Each datagram counts as at least INITIAL_MTU bytes, because
        // on a slow network with many losses, a short datagram takes as long as a long one.
        if (Connected) disconnectDeadline = Now + (service.UnacknowledgedBytes + service.Remaining * INITIAL_MTU) / MinBytesPerMillisecond;

        isWaitingForProof = false;
        ChangeStatus(UdpConnectionStatus.Disconnecting);
        SendService(MessageType.DisconnectReq);
    }

    private void Close(DisconnectReason reason, bool sendsResponse = false)
    {
        if (status != UdpConnectionStatus.Disconnected)
        {
            closeReason = reason;
            isWaitingForProof = false;
            ChangeStatus(UdpConnectionStatus.Disconnected);
            if (wasOpened)
            {
                logger.Info($"#{Id} closed ({reason})");
                var args = new ConnectionClosedEventArgs(this, reason);
                events.Add(() =>
                {
                    configuration.SynchronizeSafe(logger, "UdpConnection.OnConnectionClosed", () => OnConnectionClosed(args));
                    Parent.OnConnectionClosedInternal(args);
                });
            }

            // The disconnect response uses the ordered channel 0. The other side receives it only after all earlier data on this channel,
            // so this channel must stay open.
            foreach (ChannelBase? channel in channels)
                if (channel != service || !sendsResponse) channel?.Dispose();
            service.CancelDelayed();
            DropMessages();
        }
        if (sendsResponse) SendService(MessageType.DisconnectResp);
    }

    /// <summary>Raises the queued events and completes waiting tasks. Call this after every change, without the lock.</summary>
    private void RaiseEvents()
    {
        if (status == UdpConnectionStatus.Disconnected) closing.CancelSafely(logger);
        bool areEventsRaised = events.Flush();

        if (Connected) connecting.TrySetResult();
        if (status != UdpConnectionStatus.Disconnected || disconnecting.Task.IsCompleted) return;

        closing.CancelSafely(logger);
        connecting.TryFail(ConnectionException.CreateFromReasonForConnect(closeReason));

        // If events are still being raised, the thread that raises them completes the task afterwards, unless MaxHandlerWait is over first.
        if (areEventsRaised) disconnecting.TrySetResult();
        else Task.Delay(MaxHandlerWait, configuration.TimeProvider).ContinueWith(_ => disconnecting.TrySetResult(), TaskScheduler.Default);
    }
}
