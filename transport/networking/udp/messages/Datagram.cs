using System.Buffers.Binary;
using Tarnel.Networking.Messages;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Udp.Messages;

/// <summary>The content of a UDP datagram: a short header and a body, which ends with the datagram.</summary>
internal sealed class Datagram(IMemoryManager memoryManager, PooledMemoryStream? body) : BaseRawMessage(memoryManager, body)
{
    public const int MaxSize = 65535;

    private const int ShortHeader = 4;
    private const int HeaderWithFragment = 10;

    private const int CompressedBit = 1;
    private const int FragmentedBit = 2;
    private const int EncryptedBit = 8;

    public MessageType Type { get; init; }
    public bool Compressed { get; init; }
    public bool Encrypted { get; init; }
    public ChannelDescriptor Descriptor { get; init; }
    public FragmentInfo? Fragment { get; init; }

    /// <summary>
    /// The number that the channel assigns. For pings, it is the ping's number, and for acknowledgements the number of the acknowledged
    /// datagram.
    /// </summary>
    public ushort Sequence { get; set; }

    public int TotalSize => GetHeaderSize(Fragment is not null) + Length;

    public static int GetHeaderSize(bool fragmented) => fragmented ? HeaderWithFragment : ShortHeader;

    /// <summary>
    /// Parses a received datagram. Returns null if the data is invalid. It does not throw, because any computer can send invalid data, and
    /// exceptions are slow.
    /// </summary>
    public static Datagram? Parse(IMemoryManager memoryManager, ReadOnlySpan<byte> payload)
    {
        if (payload.Length < ShortHeader) return null;

        bool isFragmented = (payload[0] & FragmentedBit) != 0;
        int headerSize = GetHeaderSize(isFragmented);
        var type = (MessageType)(payload[1] >> 4);
        var descriptor = new ChannelDescriptor(payload[0] >> 2 & ChannelDescriptor.MAX_CHANNEL, (DeliveryType)(payload[0] >> 5));
        if (payload.Length < headerSize || !IsAllowedOn(type, descriptor)) return null;

        FragmentInfo? fragment = isFragmented ? FragmentInfo.Read(payload[ShortHeader..]) : null;
        if (fragment?.Frame >= fragment?.Frames) return null;

        return new Datagram(memoryManager, payload.Length > headerSize ? memoryManager.GetStream(payload[headerSize..]) : null)
        {
            Type = type,
            Compressed = (payload[0] & CompressedBit) != 0,
            Encrypted = (payload[1] & EncryptedBit) != 0,
            Descriptor = descriptor,
            Sequence = BinaryPrimitives.ReadUInt16LittleEndian(payload[2..]),
            Fragment = fragment,
        };
    }

    public int BuildTo(Span<byte> target)
    {
        int headerSize = GetHeaderSize(Fragment is not null);
        if (target.Length < headerSize + Length) throw new IOException("The provided ArraySegment has not enough space");

        int fragmented = Fragment is null ? 0 : FragmentedBit;
        int compressed = Compressed ? CompressedBit : 0;
        target[0] = (byte)((int)Descriptor.DeliveryType << 5 | Descriptor.Channel << 2 | fragmented | compressed);
        target[1] = (byte)((int)Type << 4 | (Encrypted ? EncryptedBit : 0));
        BinaryPrimitives.WriteUInt16LittleEndian(target[2..], Sequence);
        Fragment?.Write(target[ShortHeader..]);
        Content.AsSpan().CopyTo(target[headerSize..]);
        return headerSize + Length;
    }

    public Datagram CreateAck() =>
        new(MemoryManager, null) { Type = MessageType.DeliveryAck, Descriptor = Descriptor, Sequence = Sequence };

    public override string ToString()
    {
        string length = GetHeaderSize(Fragment is not null) + (IsDisposed || Length == 0 ? "" : $"+{Length}");
        return $"{nameof(Datagram)}[g={Guid},type={Type},dtype={Descriptor.DeliveryType},channel={Descriptor.Channel},seq={Sequence},"
            + $"len={length},frag={Fragment?.ToString() ?? "none"}]";
    }

    // Accepts each type only on its own channels. Otherwise, an attacker could close a connection over an unreliable channel, without
    // having to guess a sequence number.
    private static bool IsAllowedOn(MessageType type, ChannelDescriptor descriptor) => type switch
    {
        MessageType.ConnectReq or MessageType.ConnectResp or MessageType.DisconnectReq or MessageType.DisconnectResp =>
            descriptor == ChannelDescriptor.ReliableService,
        MessageType.Ping or MessageType.Pong or MessageType.ExpandMTURequest or MessageType.ExpandMTUSuccess =>
            descriptor == ChannelDescriptor.UnreliableService,
        MessageType.DeliveryAck => descriptor.DeliveryType is DeliveryType.ReliableUnordered or DeliveryType.ReliableOrdered,
        MessageType.UserData => descriptor.DeliveryType is > DeliveryType.Unreliable and <= DeliveryType.ReliableOrdered
            || descriptor == ChannelDescriptor.UnreliableService,
        _ => false,
    };
}
