using Tarnel.Util.Polling;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Udp;

/// <summary>The settings that UDP clients and servers share; sizes are in bytes, times in milliseconds.</summary>
public abstract class UdpConfigurationPeer : LockableConfiguration
{
    private const int SmallestBuffer = 1024;

    protected UdpConfigurationPeer(int maxSendQueueSize)
    {
        MaxSendQueueSize = maxSendQueueSize;
        SetSynchronizationContext(new SynchronizationContext());
    }

    public int SendBufferSize { get; set => field = Unlocked(value); } = 65535;
    public int ReceiveBufferSize { get; set => field = Unlocked(value); } = 1024 * 1024 + 100;

    /// <summary>
    /// Kept for its callers and never passed on: with the socket option of this name two servers could share a port, and each
    /// would get half of the players.
    /// </summary>
    public bool ReuseAddress { get; set => field = Unlocked(value); } = true;

    public IMemoryManager MemoryManager { get; set => field = Required(value); } = Util.Pooling.MemoryManager.Shared;

    /// <summary>A connection that hears nothing for this long is over.</summary>
    public int ConnectionTimeout { get; set => field = Unlocked(value); } = 5000;

    /// <summary>How long a server remembers a connection after its close.</summary>
    public int ConnectionLingerTimeout { get; set => field = Unlocked(value); } = 60000;

    /// <summary>How many datagrams are received and handled at the same time.</summary>
    public int NetworkReceiveThreads { get; set => field = Unlocked(value); } = Math.Max(1, Environment.ProcessorCount - 1);

    /// <summary>No datagram is longer, whatever the network would carry.</summary>
    public int LimitMtu { get; set => field = Unlocked(value); } = int.MaxValue;

    public int KeepAliveInterval { get; set => field = Unlocked(value); } = 1000;
    public ConnectionSimulation? ConnectionSimulation { get; set => field = Unlocked(value); }

    public TooLargeMessageBehaviour TooLargeUnreliableMessageBehaviour { get; set => field = Unlocked(value); } =
        TooLargeMessageBehaviour.RaiseException;

    public TimeProvider TimeProvider { get; set => field = Required(value); } = TimeProvider.System;

    /// <summary>A peer that announces a longer message is cut off; what it leaves unfinished may take twice as much.</summary>
    public int MaxMessageSize { get; set => field = Unlocked(value); } = 4 * 1024 * 1024;

    /// <summary>A peer that leaves more than this unacknowledged is cut off.</summary>
    public int MaxSendQueueSize { get; set => field = Unlocked(value); }

    /// <summary>Lets many peers of one process do with one polling thread; its owner starts and stops it.</summary>
    public Poller? SharedPoller { get; set => field = Unlocked(value); }

    public void Lock()
    {
        Validate();
        if (IsLocked) throw new InvalidOperationException($"{nameof(UdpConfigurationPeer)} already locked");
        IsLocked = true;
    }

    public virtual void Validate()
    {
        Require(KeepAliveInterval >= 1, "KeepAliveInterval must be greater than 0");
        Require(ConnectionLingerTimeout >= 0, "ConnectionLingerTimeout must be equal or greater than 0");
        Require(NetworkReceiveThreads >= 1, "NetworkReceiveThreads must be greater than 0");
        Require(ConnectionTimeout > KeepAliveInterval, "ConnectionTimeout must be greater than KeepAliveInterval");
        Require(ReceiveBufferSize >= SmallestBuffer, "ReceiveBufferSize must be equal or greater than 1024 bytes");
        Require(SendBufferSize >= SmallestBuffer, "SendBufferSize must be equal or greater than 1024 bytes");
    }

    private protected static void Require(bool holds, string message)
    {
        if (!holds) throw new ArgumentException(message);
    }
}
