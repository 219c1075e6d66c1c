using Tarnel.Util.Polling;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking;

/// <summary>The settings that clients and servers of every transport share; sizes are in bytes, times in milliseconds.</summary>
public abstract class PeerConfiguration(int sendBufferSize, int receiveBufferSize, int maxSendQueueSize) : LockableConfiguration
{
    private const int SmallestBuffer = 1024;

    /// <summary>
    /// The system's buffer of a socket. Over TCP it counts only above 64 KB: the system starts there, and in less long messages stall.
    /// </summary>
    public int SendBufferSize { get; set => field = Unlocked(value); } = sendBufferSize;

    /// <summary>The same for what arrives. A TCP connection also reads so much at once.</summary>
    public int ReceiveBufferSize { get; set => field = Unlocked(value); } = receiveBufferSize;

    /// <summary>
    /// A restarted server gets its port back. It never shares one that is in use: with the socket option of this name, two
    /// servers could, and each would get half of the players.
    /// </summary>
    public bool ReuseAddress { get; set => field = Unlocked(value); } = true;

    public IMemoryManager MemoryManager { get; set => field = Required(value); } = Util.Pooling.MemoryManager.Shared;
    public int KeepAliveInterval { get; set => field = Unlocked(value); } = 1000;
    public ConnectionSimulation? ConnectionSimulation { get; set => field = Unlocked(value); }
    public TimeProvider TimeProvider { get; set => field = Required(value); } = TimeProvider.System;

    /// <summary>A peer that announces a longer message, of whatever type, is cut off.</summary>
    public int MaxMessageSize { get; set => field = Unlocked(value); } = 4 * 1024 * 1024;

    /// <summary>How much may wait for a peer that does not take it.</summary>
    public int MaxSendQueueSize { get; set => field = Unlocked(value); } = maxSendQueueSize;

    /// <summary>Milliseconds between two looks at keep-alives and timers, for a peer with its own thread. No call waits for it.</summary>
    public int PollingThreadSleep { get; set => field = Unlocked(value); } = Pollable.DefaultSleep;

    /// <summary>Lets many peers of one process do with one polling thread; its owner starts and stops it.</summary>
    public Poller? SharedPoller { get; set => field = Unlocked(value); }

    private protected abstract string NameForErrors { get; }

    public void Lock()
    {
        Validate();
        if (IsLocked) throw new InvalidOperationException($"{NameForErrors} already locked");
        IsLocked = true;
    }

    public virtual void Validate()
    {
        Require(ReceiveBufferSize >= SmallestBuffer, "ReceiveBufferSize must be equal or greater than 1024 bytes");
        Require(SendBufferSize >= SmallestBuffer, "SendBufferSize must be equal or greater than 1024 bytes");
    }

    private protected static void Require(bool holds, string message)
    {
        if (!holds) throw new ArgumentException(message);
    }
}
