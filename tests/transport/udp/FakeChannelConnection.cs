/*
 * Takes the place of a connection so that a test can drive a UDP channel without a socket. The
 * channel calls SendDatagram and ReleaseDatagram, which only note sequence numbers in the order of
 * the calls, and the test sets Now and ResendDelay by hand.
 */
using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Udp.Channels;
using Tarnel.Networking.Udp.Messages;
using Tarnel.Util.Pooling;

namespace Tarnel.Tests;

/// <summary>Records the sequence numbers of the datagrams that a channel sends, and of the received ones that it passes on.</summary>
internal sealed class FakeChannelConnection : IChannelConnection
{
    public List<int> Sent { get; } = [];
    public List<int> Released { get; } = [];
    public long Id => 1;
    public long Now { get; set; }
    public int ResendDelay { get; set; } = 100;
    public ILogger Logger { get; } = LogManager.Dummy.GetLogger("");

    /// <summary>
    /// The cast keeps the lower 16 bits, so a test can count past the end: 65,536 becomes 0.
    /// </summary>
    public static Datagram Datagram(MessageType type, DeliveryType delivery, int number = 0) =>
        new(MemoryManager.Shared, null) { Type = type, Descriptor = new ChannelDescriptor(0, delivery), Sequence = (ushort)number };

    public int GetInitialResendDelay() => ResendDelay;

    public void ReleaseDatagram(Datagram datagram) => Released.Add(datagram.Sequence);

    public SocketError SendDatagram(Datagram datagram)
    {
        // A repeated datagram appears here again with the same number.
        Sent.Add(datagram.Sequence);
        return SocketError.Success;
    }
}
