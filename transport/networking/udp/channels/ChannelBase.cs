using System.Net.Sockets;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>Implements one delivery type for one of the eight channels. Callers must hold the connection's lock.</summary>
internal abstract class ChannelBase(ChannelDescriptor descriptor, IChannelConnection connection) : IDisposable
{
    public ChannelDescriptor Descriptor => descriptor;

    /// <summary>The size of received data that waits for earlier datagrams, in bytes.</summary>
    public virtual long WithheldBytes => 0;

    /// <summary>The size of data that the other side has not acknowledged, including unsent data, in bytes.</summary>
    public virtual long UnacknowledgedBytes => 0;

    protected IChannelConnection Connection => connection;

    public static ChannelBase Create(ChannelDescriptor descriptor, IChannelConnection connection) => descriptor.DeliveryType switch
    {
        DeliveryType.Unreliable => new UnreliableChannel(descriptor, connection),
        DeliveryType.UnreliableSequenced => new UnreliableSequencedChannel(descriptor, connection),
        DeliveryType.ReliableUnordered => new ReliableChannel(descriptor, connection, ordered: false),
        DeliveryType.ReliableOrdered => new ReliableChannel(descriptor, connection, ordered: true),
    };

    /// <summary>Handles a received datagram and disposes it.</summary>
    public abstract void OnDatagram(Datagram datagram);

    /// <summary>
    /// Sends a datagram and disposes it. The task completes when it was sent for the first time, not when it has arrived.
    /// </summary>
    public abstract Task SendDatagramAsync(Datagram datagram);

    public virtual void PollEvents()
    {
    }

    /// <summary>Drops all waiting datagrams and cancels the tasks of those that were not sent.</summary>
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
