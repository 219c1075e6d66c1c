namespace Tarnel.Networking.Udp.Messages;

/// <summary>Names one channel of a connection: each delivery type counts its eight channels by itself.</summary>
public readonly record struct ChannelDescriptor
{
    public const int DEFAULT_CHANNEL = 0;
    public const int MAX_CHANNEL = 7;

    public ChannelDescriptor(int channel, DeliveryType deliveryType)
    {
        Channel = channel;
        DeliveryType = deliveryType;
    }

    /// <summary>Carries what opens and closes a connection, among the messages of its user.</summary>
    internal static ChannelDescriptor ReliableService { get; } = new(DEFAULT_CHANNEL, DeliveryType.ReliableOrdered);

    /// <summary>Carries pings, probes and every unreliable message.</summary>
    internal static ChannelDescriptor UnreliableService { get; } = new(DEFAULT_CHANNEL, DeliveryType.Unreliable);

    public int Channel { get; init => field = CheckChannelValue(value); }
    public DeliveryType DeliveryType { get; init; }

    public static int CheckChannelValue(int channel) => channel is >= 0 and <= MAX_CHANNEL
        ? channel
        : throw new ArgumentOutOfRangeException(nameof(channel), $"Channel should be in range 0-{MAX_CHANNEL}");
}
