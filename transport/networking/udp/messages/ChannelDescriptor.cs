namespace Tarnel.Networking.Udp.Messages;

/// <summary>
/// Identifies a channel of a connection. Each delivery type has its own eight channels, except that Unreliable has only channel 0.
/// </summary>
public readonly record struct ChannelDescriptor
{
    public const int DEFAULT_CHANNEL = 0;
    public const int MAX_CHANNEL = 7;

    public ChannelDescriptor(int channel, DeliveryType deliveryType)
    {
        Channel = channel;
        DeliveryType = deliveryType;
    }

    /// <summary>The channel for messages that open and close a connection. It also transmits user messages.</summary>
    internal static ChannelDescriptor ReliableService { get; } = new(DEFAULT_CHANNEL, DeliveryType.ReliableOrdered);

    /// <summary>The channel for pings, MTU tests and all messages with the delivery type Unreliable.</summary>
    internal static ChannelDescriptor UnreliableService { get; } = new(DEFAULT_CHANNEL, DeliveryType.Unreliable);

    public int Channel { get; init => field = CheckChannelValue(value); }
    public DeliveryType DeliveryType { get; init; }

    public static int CheckChannelValue(int channel) => channel is >= 0 and <= MAX_CHANNEL
        ? channel
        : throw new ArgumentOutOfRangeException(nameof(channel), $"Channel should be in range 0-{MAX_CHANNEL}");
}
