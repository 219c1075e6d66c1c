using Tarnel.Logging;
using Tarnel.Networking.Udp.Channels;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Exceptions;
using Tarnel.Networking.Udp.Messages;
using Tarnel.Util;

namespace Tarnel.Networking.Udp;

/// <summary>One conversation with one remote address over a peer's socket.</summary>
/// <remarks>
/// Everything changes under one lock and is told after it: a handler may wait for a thread that wants the lock itself.
/// </remarks>
public partial class UdpConnection : IDisposable
{
    public const int INITIAL_MTU = 508;

    // A client acknowledges the server's goodbye once more if need be, so that its port is soon as good as new.
    private const int ShortLinger = 500;

    // A handler that waits for the end of the connection holds up the news of it.
    private const int LongestHandler = 500;

    // In bytes a millisecond. Whoever takes less only wants to hold up our goodbye.
    private const int SlowestLine = 2;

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
    private long lastSignOfLife;
    private long latestGoodbye;

    public UdpConnection(UdpPeer peer)
    {
        Parent = peer ?? throw new ArgumentNullException(nameof(peer));
        configuration = peer.Configuration;
        Id = peer.NextConnectionId();
        Statistics = new UdpConnectionStatistics(configuration.TimeProvider);
        lastStatusChange = lastSignOfLife = Now;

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

    /// <summary>The longest datagram that may be sent now.</summary>
    public int Mtu => mtu.Mtu;

    /// <summary>Cancelled by the close.</summary>
    public CancellationToken CancellationToken => closing.Token;

    /// <summary>The longest message that the other side may send now; a derived connection may allow strangers less.</summary>
    protected virtual int MaxMessageSize => configuration.MaxMessageSize;

    /// <summary>Looks for the longest datagram that the network carries, unless the settings forbid it.</summary>
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public void ExpandMTU()
    {
        lock (sync) mtu.Start();
    }

    /// <summary>Says goodbye; the task ends when the other side has answered or is given up.</summary>
    /// <remarks>The other side can hold it up by taking slowly what came before; <see cref="CloseImmediately()"/> does not wait.</remarks>
    public virtual Task CloseAsync()
    {
        lock (sync)
        {
            if (status == UdpConnectionStatus.InitialWaiting) Close(DisconnectReason.ClosedByThisPeer);
            else if (status < UdpConnectionStatus.Disconnecting) SayGoodbye();
        }
        Announce();
        return disconnecting.Task;
    }

    /// <summary>Closes without a word to the other side, which notices by the silence.</summary>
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
        Announce();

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
        Announce();
    }

    /// <summary>
    /// Whether a new conversation may begin from the same address. While our goodbye is on the way, a request is more likely the
    /// late copy of an old one.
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
    /// One pass of the peer's polling thread; an error in it costs this connection only. False once there is nothing left to do and
    /// the connection may be forgotten.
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

        // Messages are left to the threads that receive: telling them would keep this one from all other connections.
        if (status != before) Announce();
        return isNeeded;
    }

    // The four below are raised one at a time and in order, and never while the connection is locked.
    protected internal virtual void OnStatusChanged(ConnectionStatusChangedEventArgs args)
    {
    }

    protected internal virtual void OnConnectionOpened(ConnectionOpenedEventArgs args)
    {
    }

    protected internal virtual void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
    }

    /// <summary>The handler owns the message.</summary>
    protected virtual void OnMessageReceived(UdpRawMessage message) => message.Dispose();

    /// <summary>Runs on every pass of the polling thread while the connection is open.</summary>
    protected virtual void PollEventsInternal()
    {
    }

    private bool Poll(long now)
    {
        Statistics.PollEvents();
        if (status == UdpConnectionStatus.Disconnected) return IsRemembered(now);

        if (Connected) mtu.Poll(now);
        KeepAlive(now);
        if (!HasStranger)
            foreach (ChannelBase? channel in channels) channel?.PollEvents();

        if (now - lastSignOfLife >= configuration.ConnectionTimeout) Close(DisconnectReason.Timeout);
        else CheckBacklog();
        return true;
    }

    private bool IsRemembered(long now)
    {
        long sinceClose = now - lastStatusChange;
        if (sinceClose >= configuration.ConnectionTimeout) service.Dispose();
        if (!HasStranger) service.PollEvents();
        return !service.IsSettled || wasOpened && sinceClose <= (IsClientConnection ? ShortLinger : configuration.ConnectionLingerTimeout);
    }

    private void ChangeStatus(UdpConnectionStatus newStatus)
    {
        // Anybody can make a server say this of a newcomer, as often as he likes.
        if (wasOpened || IsClientConnection) logger.Info($"#{Id} changed status from {status} to {newStatus}");
        else logger.Debug($"#{Id} changed status from {status} to {newStatus}");
        status = newStatus;
        lastStatusChange = lastSignOfLife = Now;

        var args = new ConnectionStatusChangedEventArgs(newStatus, this);
        events.Add(() =>
        {
            configuration.SynchronizeSafe(logger, "UdpConnection.OnStatusChanged", () => OnStatusChanged(args));
            Parent.OnConnectionStatusChangedInternal(args);
        });
    }

    private void SayGoodbye()
    {
        // On a distant line that loses much, a short datagram takes as long as a full one.
        if (Connected) latestGoodbye = Now + (service.UnacknowledgedBytes + service.Remaining * INITIAL_MTU) / SlowestLine;

        awaitsProof = false;
        ChangeStatus(UdpConnectionStatus.Disconnecting);
        SendService(MessageType.DisconnectReq);
    }

    private void Close(DisconnectReason reason, bool saysGoodbye = false)
    {
        if (status != UdpConnectionStatus.Disconnected)
        {
            closeReason = reason;
            awaitsProof = false;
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

            // The goodbye goes over ordered channel 0, where the other side hears it only after all that was sent there before.
            foreach (ChannelBase? channel in channels)
                if (channel != service || !saysGoodbye) channel?.Dispose();
            service.CancelDelayed();
            DropMessages();
        }
        if (saysGoodbye) SendService(MessageType.DisconnectResp);
    }

    /// <summary>To be called after every change, without the lock.</summary>
    private void Announce()
    {
        if (status == UdpConnectionStatus.Disconnected) closing.CancelSafely(logger);
        bool isTold = events.Flush();

        if (Connected) connecting.TrySetResult();
        if (status != UdpConnectionStatus.Disconnected || disconnecting.Task.IsCompleted) return;

        closing.CancelSafely(logger);
        connecting.TryFail(ConnectionException.CreateFromReasonForConnect(closeReason));

        // Otherwise the thread that tells the user comes here after it.
        if (isTold) disconnecting.TrySetResult();
        else Task.Delay(LongestHandler).ContinueWith(_ => disconnecting.TrySetResult(), TaskScheduler.Default);
    }
}
