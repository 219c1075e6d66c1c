using Tarnel.Util.Polling;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking;

/// <summary>The settings that clients and servers of all transports share. Sizes are in bytes and times in milliseconds.</summary>
public abstract class PeerConfiguration(int sendBufferSize, int receiveBufferSize, int maxSendQueueSize) : LockableConfiguration
{
    private const int SmallestBuffer = 1024;

    /// <summary>
    /// The size of the socket's send buffer. For TCP, values up to 64 KB are ignored, because long messages would stall with such a small
    /// buffer.
    /// </summary>
    public int SendBufferSize { get; set => field = Unlocked(value); } = sendBufferSize;

    /// <summary>
    /// The size of the socket's receive buffer. For TCP, values up to 64 KB do not change this buffer, but only how much data a connection
    /// reads at once.
    /// </summary>
    public int ReceiveBufferSize { get; set => field = Unlocked(value); } = receiveBufferSize;

    /// <summary>
    /// If false, a restarted TCP server on Windows may have to wait before it can use its port again. On Linux and for UDP, this has no
    /// effect. Two servers can never use the same address and port at the same time, even if this is true.
    /// </summary>
    public bool ReuseAddress { get; set => field = Unlocked(value); } = true;

    public IMemoryManager MemoryManager { get; set => field = Required(value); } = Util.Pooling.MemoryManager.Shared;
    public int KeepAliveInterval { get; set => field = Unlocked(value); } = 1000;
    public ConnectionSimulation? ConnectionSimulation { get; set => field = Unlocked(value); }
    public TimeProvider TimeProvider { get; set => field = Required(value); } = TimeProvider.System;

    /// <summary>
    /// The maximum size of a received message of any type. If the other side sends a longer one, the connection is closed.
    /// </summary>
    public int MaxMessageSize { get; set => field = Unlocked(value); } = 4 * 1024 * 1024;

    /// <summary>
    /// The maximum size of the data that waits because the other side receives too slowly. If more data waits, a TCP connection stops
    /// reading until the other side has caught up, and a UDP connection is closed.
    /// </summary>
    public int MaxSendQueueSize { get; set => field = Unlocked(value); } = maxSendQueueSize;

    /// <summary>
    /// The interval at which keep-alives and timers are checked. Normally, calls do not wait for it, unless for example a UDP
    /// datagram is lost. It has no effect with a shared poller.
    /// </summary>
    public int PollingThreadSleep { get; set => field = Unlocked(value); } = Pollable.DefaultSleep;

    /// <summary>
    /// A polling thread that many clients or servers of one process can share. Its owner starts and stops it. If null, each client or
    /// server has its own polling thread.
    /// </summary>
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
