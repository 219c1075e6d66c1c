using Tarnel.Networking.Messages;
using Tarnel.Networking.Udp.Channels;
using Tarnel.Networking.Udp.Messages;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Udp;

// This part of the class sends and receives the messages of the program that uses the connection.
public partial class UdpConnection
{
    // The maximum size of the data that is kept for a client whose address is not verified. This is enough for the client's first messages,
    // but so small that thousands of forged requests do not fill the memory.
    private const int MaxBytesBeforeOpening = 64 * 1024;

    private readonly Reassembly reassembly;
    private readonly SendOrPostCallback raiseMessageReceived;
    private readonly Queue<UdpRawMessage> earlyMessages = new();
    private ushort fragmentationGroupOut;
    private long earlyBytes;

    /// <summary>The size of the data that the other side has not acknowledged, and of received data that waits for missing parts.</summary>
    internal (long Unacknowledged, long Unfinished) Backlog
    {
        get
        {
            long unacknowledged = 0;
            long unfinished = reassembly.HeldBytes;
            foreach (ChannelBase? channel in channels)
            {
                unacknowledged += channel?.UnacknowledgedBytes ?? 0;
                unfinished += channel?.WithheldBytes ?? 0;
            }
            return (unacknowledged, unfinished);
        }
    }

    /// <summary>
    /// Sends a message and disposes it, even after an error. The task completes when all of it was sent, not when it has arrived.
    /// </summary>
    public Task SendMessageAsync(UdpRawMessage message)
    {
        ArgumentNullException.ThrowIfNull(message);
        using (message)
        {
            lock (sync)
            {
                return Connected ? Send(message) : Task.FromException(new IOException("Connection not established"));
            }
        }
    }

    private Task Send(UdpRawMessage message)
    {
        var descriptor = new ChannelDescriptor(message.Channel, message.DeliveryType);
        if (message.DeliveryType == DeliveryType.Unreliable && message.Channel != ChannelDescriptor.DEFAULT_CHANNEL)
            return Task.FromException(new ArgumentException("Datagram doesn't fit channel by index", nameof(message.Channel)));

        RawMessage raw = message.Message;
        if (raw.Length + Datagram.GetHeaderSize(fragmented: false) <= Mtu)
            return ChannelOf(descriptor).SendDatagramAsync(ToDatagram(raw, descriptor, raw.TakeBody(), fragment: null));
        if (message.DeliveryType is DeliveryType.ReliableUnordered or DeliveryType.ReliableOrdered)
            return SendFragmented(raw, descriptor);
        if (configuration.TooLargeUnreliableMessageBehaviour == TooLargeMessageBehaviour.Drop) return Task.CompletedTask;

        return Task.FromException(new ArgumentException(
            "Message too big. You couldn't send fragmented message through unreliable channel. "
            + "Make a message below MTU limit or change delivery type"));
    }

    private Task SendFragmented(RawMessage message, ChannelDescriptor descriptor)
    {
        int capacity = Mtu - Datagram.GetHeaderSize(fragmented: true);
        int frames = (message.Length + capacity - 1) / capacity;
        if (frames > ushort.MaxValue) return Task.FromException(new ArgumentException($"Message too big: {message.Length} bytes"));

        ushort group = fragmentationGroupOut++;
        ChannelBase channel = ChannelOf(descriptor);
        var sends = new Task[frames];
        for (int frame = 0; frame < frames; frame++)
        {
            ReadOnlySpan<byte> piece = message.Content.AsSpan(frame * capacity, Math.Min(capacity, message.Length - frame * capacity));
            PooledMemoryStream body = configuration.MemoryManager.GetStream(piece);
            var fragment = new FragmentInfo(group, (ushort)frame, (ushort)frames);
            sends[frame] = channel.SendDatagramAsync(ToDatagram(message, descriptor, body, fragment));
        }
        return Task.WhenAll(sends);
    }

    private Datagram ToDatagram(RawMessage message, ChannelDescriptor descriptor, PooledMemoryStream? body, FragmentInfo? fragment) =>
        new(configuration.MemoryManager, body)
        {
            Type = MessageType.UserData,
            Descriptor = descriptor,
            Compressed = message.Compressed,
            Encrypted = message.Encrypted,
            Fragment = fragment,
        };

    /// <summary>
    /// Whether a datagram with a message can be accepted. Otherwise, it is not acknowledged, and the other side sends it again later if its
    /// delivery type is reliable.
    /// </summary>
    private bool CanAccept(Datagram datagram)
    {
        if (Connected) return events.WaitingBytes <= 2L * MaxMessageSize;
        if (isWaitingForProof) return earlyBytes + Backlog.Unfinished + datagram.TotalSize <= MaxBytesBeforeOpening;

        // In all other cases, only the channel for connection and disconnect requests accepts messages. This channel is ordered, so a
        // disconnect request is handled only after all earlier datagrams of this channel have been accepted.
        return datagram.Descriptor == ChannelDescriptor.ReliableService;
    }

    private void Receive(Datagram datagram)
    {
        if (!IsLinked)
        {
            datagram.Dispose();
            return;
        }

        if (reassembly.Add(datagram) is not { } message)
        {
            if (reassembly.HeldBytes > 2L * MaxMessageSize) Fail("the other side's incomplete messages need too much memory");
        }
        else if (message.Message.Length > MaxMessageSize)
        {
            Fail($"the other side sent a message of {message.Message.Length} bytes, but only {MaxMessageSize} are allowed");
            message.Dispose();
        }
        else if (Connected)
        {
            events.Add(message);
        }
        else
        {
            earlyMessages.Enqueue(message);
            earlyBytes += UdpEventQueue.SizeOf(message);
        }
    }

    private void ReleaseEarlyMessages()
    {
        while (earlyMessages.TryDequeue(out UdpRawMessage? message))
            events.Add(message);
    }

    private void DropMessages()
    {
        reassembly.Dispose();
        while (earlyMessages.TryDequeue(out UdpRawMessage? message))
            message.Dispose();
    }

    private void CheckBacklog()
    {
        (long unacknowledged, long unfinished) = Backlog;
        if (unacknowledged > configuration.MaxSendQueueSize) Fail("the other side does not acknowledge the sent data");
        if (unfinished > 2L * MaxMessageSize) Fail("the other side sent too much data out of order");
        if (isPathMtuReduced) Fail("the network no longer transmits datagrams of the previous size");
    }

    private void Fail(string reason)
    {
        logger.Debug($"#{Id} is closed: {reason}");
        Close(DisconnectReason.Error);
    }

    private void Deliver(UdpRawMessage message)
    {
        logger.Debug($"#{Id} released message {message}");
        configuration.SynchronizeSafe(logger, "UdpConnection.OnMessageReceived", raiseMessageReceived, message);
    }

    private void RaiseMessageReceived(UdpRawMessage message)
    {
        int size = UdpEventQueue.SizeOf(message);
        try
        {
            OnMessageReceived(message);
        }
        finally
        {
            events.OnMessageHandled(size);
        }
    }
}
