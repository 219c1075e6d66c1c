using Tarnel.Networking.Udp.Messages;
using Tarnel.Util;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>
/// Sends each datagram again until it is acknowledged, and passes each received one on exactly once. An ordered channel also keeps the
/// order.
/// </summary>
internal sealed class ReliableChannel(ChannelDescriptor descriptor, IChannelConnection connection, bool ordered)
    : ChannelBase(descriptor, connection)
{
    private const int WindowSize = 64;

    // Limits the unacknowledged datagrams by size, in addition to their maximum number of 64. If the network transmits long datagrams, 64
    // of them could overflow the receiver's buffer, and each lost one costs a tenth of a second.
    private const int MaxUnacknowledgedBytes = 128 * 1024;

    private readonly Queue<DelayedPacket> delayed = new();
    private readonly Datagram?[] withheld = new Datagram?[ordered ? WindowSize : 0];
    private readonly bool[] arrivedEarly = new bool[ordered ? 0 : WindowSize];

    // The array is allocated for the first sent datagram. A channel that only receives therefore uses less memory.
    private PendingPacket[] pending = [];
    private long next;
    private long oldestUnacknowledged;
    private long expected;
    private long withheldBytes;
    private long bytesUnderWay;
    private long delayedBytes;

    public override long WithheldBytes => withheldBytes;
    public override long UnacknowledgedBytes => bytesUnderWay + delayedBytes;

    /// <summary>The number of datagrams from the oldest unacknowledged one on, including unsent ones.</summary>
    public long Remaining => next - oldestUnacknowledged + delayed.Count;

    public bool IsSettled => Remaining == 0;

    private bool CanSend => next - oldestUnacknowledged < WindowSize && bytesUnderWay < MaxUnacknowledgedBytes;

    public override Task SendDatagramAsync(Datagram datagram)
    {
        if (delayed.Count == 0 && CanSend) return Transmit(datagram);

        var packet = new DelayedPacket(datagram);
        delayedBytes += datagram.TotalSize;
        delayed.Enqueue(packet);
        return packet.Task;
    }

    public override void OnDatagram(Datagram datagram)
    {
        if (datagram.Type == MessageType.DeliveryAck)
        {
            using (datagram) OnAckReceived(datagram.Sequence);
            return;
        }

        // A datagram that is too far ahead of the expected one is dropped without an acknowledgement, so that the other side sends it
        // again.
        long position = SequenceNumber.PositionOf(datagram.Sequence, expected);
        if (position - expected >= WindowSize)
        {
            Connection.Logger.Trace($"{this} dropped too early {datagram}");
            datagram.Dispose();
            return;
        }

        using (Datagram ack = datagram.CreateAck()) Connection.SendDatagram(ack);
        if (position < expected || HasArrived(position))
        {
            Connection.Logger.Trace($"{this} dropped duplicate {datagram}");
            datagram.Dispose();
        }
        else if (ordered)
        {
            ReleaseInOrder(datagram, position);
        }
        else
        {
            ReleaseAtOnce(datagram, position);
        }
    }

    public override void PollEvents()
    {
        if (oldestUnacknowledged == next) return;

        long now = Connection.Now;
        int delay = Connection.GetInitialResendDelay();
        for (long position = oldestUnacknowledged; position < next; position++)
        {
            ref PendingPacket packet = ref pending[position % WindowSize];
            if (!packet.TryReSend(now, delay)) continue;

            Connection.Logger.Debug($"{this} resending {packet.Datagram}");
            Connection.SendDatagram(packet.Datagram!);
        }
    }

    /// <summary>Sends the oldest unacknowledged datagram again.</summary>
    public void Repeat()
    {
        if (oldestUnacknowledged < next) Connection.SendDatagram(pending[oldestUnacknowledged % WindowSize].Datagram!);
    }

    /// <summary>Drops the datagrams that have not been sent yet.</summary>
    public void CancelDelayed()
    {
        while (delayed.TryDequeue(out DelayedPacket? packet))
        {
            packet.Datagram.Dispose();
            packet.TrySetCanceled();
        }
        delayedBytes = 0;
    }

    /// <summary>Drops all datagrams. Received ones are still acknowledged, but nothing is sent again.</summary>
    public override void Dispose()
    {
        CancelDelayed();
        for (; oldestUnacknowledged < next; oldestUnacknowledged++)
            pending[oldestUnacknowledged % WindowSize].Dispose();
        foreach (Datagram? datagram in withheld)
            datagram?.Dispose();
        Array.Clear(withheld);
        bytesUnderWay = withheldBytes = 0;
    }

    private Task Transmit(Datagram datagram)
    {
        if (pending.Length == 0) pending = new PendingPacket[WindowSize];
        datagram.Sequence = SequenceNumber.Of(next);
        pending[next++ % WindowSize] = new PendingPacket(datagram, Connection.Now);
        bytesUnderWay += datagram.TotalSize;
        return Send(datagram);
    }

    private void OnAckReceived(ushort number)
    {
        long position = SequenceNumber.PositionOf(number, oldestUnacknowledged);
        if (position < oldestUnacknowledged || position >= next) return;

        ref PendingPacket packet = ref pending[position % WindowSize];
        bytesUnderWay -= packet.Datagram?.TotalSize ?? 0;
        packet.Dispose();
        while (oldestUnacknowledged < next && pending[oldestUnacknowledged % WindowSize].Datagram is null)
            oldestUnacknowledged++;

        while (CanSend && delayed.TryDequeue(out DelayedPacket? waiting))
        {
            delayedBytes -= waiting.Datagram.TotalSize;
            if (Transmit(waiting.Datagram).Exception is { InnerException: { } error }) waiting.TryFail(error);
            else waiting.TrySetResult();
        }
    }

    private bool HasArrived(long position) => ordered ? withheld[position % WindowSize] is not null : arrivedEarly[position % WindowSize];

    private void ReleaseAtOnce(Datagram datagram, long position)
    {
        arrivedEarly[position % WindowSize] = true;
        for (; arrivedEarly[expected % WindowSize]; expected++)
            arrivedEarly[expected % WindowSize] = false;
        Connection.ReleaseDatagram(datagram);
    }

    private void ReleaseInOrder(Datagram datagram, long position)
    {
        withheld[position % WindowSize] = datagram;
        withheldBytes += datagram.TotalSize;
        while (withheld[expected % WindowSize] is { } due)
        {
            withheld[expected++ % WindowSize] = null;
            withheldBytes -= due.TotalSize;
            Connection.ReleaseDatagram(due);
        }
    }
}
