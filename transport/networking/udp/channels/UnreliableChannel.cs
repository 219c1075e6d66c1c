using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>Sends each datagram only once, and passes received ones on in the order in which they arrive.</summary>
internal sealed class UnreliableChannel(ChannelDescriptor descriptor, IChannelConnection connection) : ChannelBase(descriptor, connection)
{
    public override void OnDatagram(Datagram datagram) => Connection.ReleaseDatagram(datagram);

    public override Task SendDatagramAsync(Datagram datagram)
    {
        using (datagram) return Send(datagram);
    }
}
