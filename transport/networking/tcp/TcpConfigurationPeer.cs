using System.Net.Sockets;
using Tarnel.Util.Polling;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Tcp;

/// <summary>The settings that TCP clients and servers share; sizes are in bytes, times in milliseconds.</summary>
public abstract class TcpConfigurationPeer(int maxSendQueueSize) : LockableConfiguration
{
    private const int SmallestBuffer = 1024;

    public int SendBufferSize { get; set => field = Unlocked(value); } = 16384;
    public int ReceiveBufferSize { get; set => field = Unlocked(value); } = 16384;
    public bool NoDelay { get; set => field = Unlocked(value); } = true;
    public IMemoryManager MemoryManager { get; set => field = Required(value); } = Util.Pooling.MemoryManager.Shared;
    public LingerOption LingerOption { get; set => field = Required(value); } = new(enable: true, seconds: 15);
    public bool KeepAliveEnabled { get; set => field = Unlocked(value); } = true;
    public int KeepAliveInterval { get; set => field = Unlocked(value); } = 1000;
    public int KeepAliveTimeout { get; set => field = Unlocked(value); } = 10000;
    public bool ReuseAddress { get; set => field = Unlocked(value); } = true;
    public ConnectionSimulation? ConnectionSimulation { get; set => field = Unlocked(value); }
    public TimeProvider TimeProvider { get; set => field = Required(value); } = TimeProvider.System;

    /// <summary>A peer that announces a longer frame, of whatever type, is cut off.</summary>
    public int MaxMessageSize { get; set => field = Unlocked(value); } = 4 * 1024 * 1024;

    /// <summary>Nothing is read from a peer while more than this waits to be written to it.</summary>
    public int MaxSendQueueSize { get; set => field = Unlocked(value); } = maxSendQueueSize;

    /// <summary>Milliseconds between two looks at keep-alives and timers, for a peer with its own thread. No call waits for it.</summary>
    public int PollingThreadSleep { get; set => field = Unlocked(value); } = Pollable.DefaultSleep;

    /// <summary>Lets many peers of one process do with one polling thread; its owner starts and stops it.</summary>
    public Poller? SharedPoller { get; set => field = Unlocked(value); }

    public void Lock()
    {
        Validate();
        if (IsLocked) throw new InvalidOperationException("TcpConfigurationPeer already locked");
        IsLocked = true;
    }

    public virtual void Validate()
    {
        if (KeepAliveEnabled && KeepAliveInterval >= KeepAliveTimeout)
            throw new ArgumentException("KeepAliveTimeout must be greater than KeepAliveInterval");
        if (ReceiveBufferSize < SmallestBuffer) throw new ArgumentException("ReceiveBufferSize must be equal or greater than 1024 bytes");
        if (SendBufferSize < SmallestBuffer) throw new ArgumentException("SendBufferSize must be equal or greater than 1024 bytes");
    }
}
