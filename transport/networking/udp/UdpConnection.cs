using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

/// <summary>One conversation with one remote address over a peer's socket.</summary>
public class UdpConnection : IDisposable
{
    public const int INITIAL_MTU = 508;

    private readonly CancellationTokenSource closing = new();

    public UdpConnection(UdpPeer peer)
    {
        Parent = peer ?? throw new ArgumentNullException(nameof(peer));
        Statistics = new UdpConnectionStatistics(peer.Configuration.TimeProvider);
    }

    public UdpPeer Parent { get; }
    public UdpConnectionStatistics Statistics { get; }
    public object? Tag { get; set; }
    public long Id { get; private set; }
    public int Mtu { get; private set; } = INITIAL_MTU;
    public UdpNetEndpoint EndPoint { get; private set; }
    public bool IsClientConnection { get; private set; }
    public UdpConnectionStatus Status { get; private set; }
    public bool Connected => Status == UdpConnectionStatus.Connected;

    /// <summary>Cancelled by the close.</summary>
    public CancellationToken CancellationToken => closing.Token;

    /// <summary>The longest message that the other side may send now; a derived connection may allow strangers less.</summary>
    protected virtual int MaxMessageSize => Parent.Configuration.MaxMessageSize;

    /// <summary>Takes over the message. The task ends once all of it went out, not when it has arrived.</summary>
    public Task SendMessageAsync(UdpRawMessage message) => throw new NotImplementedException();

    /// <summary>Looks for the longest datagram that the network carries, unless the settings forbid it.</summary>
    public void ExpandMTU() => throw new NotImplementedException();

    /// <summary>Says goodbye; the task ends when the other side has answered or is given up.</summary>
    public virtual Task CloseAsync() => throw new NotImplementedException();

    /// <summary>Closes without a word to the other side, which notices by the silence.</summary>
    public void CloseImmediately() => CloseImmediately(DisconnectReason.ClosedByThisPeer);

    public virtual void Dispose()
    {
        CloseImmediately();
        GC.SuppressFinalize(this);
    }

    public override string ToString() => $"{nameof(UdpConnection)}[id={Id},endpoint={EndPoint}]";

    internal void CloseImmediately(DisconnectReason reason) => throw new NotImplementedException();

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
    protected internal virtual void OnMessageReceived(UdpRawMessage message) => message.Dispose();

    /// <summary>Runs on every pass of the polling thread while the connection is open.</summary>
    protected virtual void PollEventsInternal()
    {
    }
}
