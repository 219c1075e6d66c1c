using Tarnel.Networking.Messages;

namespace Tarnel.Networking.Udp.Messages;

/// <summary>A message of the program that uses the connection, with its delivery type and channel. It owns the bytes.</summary>
public sealed class UdpRawMessage(RawMessage message, DeliveryType deliveryType, int channel) : IDisposable
{
    public RawMessage Message { get; } = message ?? throw new ArgumentNullException(nameof(message));
    public DeliveryType DeliveryType => deliveryType;
    public int Channel { get; } = ChannelDescriptor.CheckChannelValue(channel);

    public void Dispose() => Message.Dispose();

    public override string ToString() => $"{nameof(UdpRawMessage)}[msg={Message},delivery={DeliveryType},channel={Channel}]";
}
