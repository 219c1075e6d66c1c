using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>Sends each datagram only once, and drops received ones that arrive after a newer one.</summary>
internal sealed class UnreliableSequencedChannel(ChannelDescriptor descriptor, IChannelConnection connection)
    : ChannelBase(descriptor, connection)
{
    private long expected;
    private long next;

    public override void OnDatagram(Datagram datagram)
    {
        long position = SequenceNumber.PositionOf(datagram.Sequence, expected);
        if (position < expected)
        {
            Connection.Logger.Debug($"{this} dropping old {datagram}");
            datagram.Dispose();
            return;
        }
        expected = position + 1;
        Connection.ReleaseDatagram(datagram);
    }

    public override Task SendDatagramAsync(Datagram datagram)
    {
        datagram.Sequence = SequenceNumber.Of(next++);
        using (datagram) return Send(datagram);
    }
}
