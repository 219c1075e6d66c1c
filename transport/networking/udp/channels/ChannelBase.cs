using System.Net.Sockets;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>Keeps the promise of one delivery type for one of the eight channels; the lock of its connection guards it.</summary>
internal abstract class ChannelBase(ChannelDescriptor descriptor, IChannelConnection connection) : IDisposable
{
    public ChannelDescriptor Descriptor => descriptor;

    /// <summary>Bytes that were received and wait for others to arrive.</summary>
    public virtual long WithheldBytes => 0;

    /// <summary>Bytes that the other side has not acknowledged, sent or not.</summary>
    public virtual long UnacknowledgedBytes => 0;

    protected IChannelConnection Connection => connection;

    public static ChannelBase Create(ChannelDescriptor descriptor, IChannelConnection connection) => descriptor.DeliveryType switch
    {
        DeliveryType.Unreliable => new UnreliableChannel(descriptor, connection),
        DeliveryType.UnreliableSequenced => new UnreliableSequencedChannel(descriptor, connection),
        DeliveryType.ReliableUnordered => new ReliableChannel(descriptor, connection, ordered: false),
        DeliveryType.ReliableOrdered => new ReliableChannel(descriptor, connection, ordered: true),
    };

    /// <summary>Takes over a datagram that arrived.</summary>
    public abstract void OnDatagram(Datagram datagram);

    /// <summary>Takes over the datagram. The task ends when it was sent for the first time, not when it has arrived.</summary>
    public abstract Task SendDatagramAsync(Datagram datagram);

    public virtual void PollEvents()
    {
    }

    /// <summary>Forgets all that waits; who waits for a send is told that it was cancelled.</summary>
    public virtual void Dispose()
    {
    }

    public override string ToString() => $"#{connection.Id} channel {descriptor.DeliveryType}#{descriptor.Channel}";

    protected Task Send(Datagram datagram)
    {
        SocketError error = connection.SendDatagram(datagram);
        return error == SocketError.Success ? Task.CompletedTask : Task.FromException(new SocketException((int)error));
    }
}
