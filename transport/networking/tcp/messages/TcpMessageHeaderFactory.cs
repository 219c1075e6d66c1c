namespace Tarnel.Networking.Tcp.Messages;

/// <summary>Converts frame headers to bytes and back. The received bytes may be split at any position.</summary>
public sealed class TcpMessageHeaderFactory
{
    /// <summary>The size of the longest header that is sent, in bytes. It allows message sizes below 2^28.</summary>
    public const int MaxHeaderSize = 5;

    private const int LastSizeShift = 28;

    private TcpMessageHeader header;
    private int sizeBitsPosition;
    private bool flagsRead;
    private bool sizeRead;

    /// <summary>Writes the header into <paramref name="room"/>, and returns the part that contains it.</summary>
    public static ReadOnlySpan<byte> Build(TcpMessageHeader header, Span<byte> room)
    {
        room = room[..MaxHeaderSize];
        room[0] = (byte)((int)header.Flags << 2 | (int)header.MessageType);

        int last = 1;
        uint size = (uint)header.MessageSize;
        for (; size > 0x7F; size >>= 7)
            room[last++] = (byte)(size | 0x80);
        room[last] = (byte)size;
        return room[..(last + 1)];
    }

    /// <summary>
    /// Reads bytes until the header is complete. Returns false while bytes are missing. Call <see cref="Reset"/> before the next header.
    /// </summary>
    public bool Write(ReadOnlySpan<byte> newData, out int bytesRead, out TcpMessageHeader result)
    {
        bytesRead = 0;
        while (!sizeRead && bytesRead < newData.Length)
            WriteByte(newData[bytesRead++]);

        result = sizeRead ? header : default;
        return sizeRead;
    }

    public bool WriteByte(byte value)
    {
        if (!flagsRead)
        {
            header = new TcpMessageHeader(0, (TcpMessageTypeEnum)(value & 3), (TcpMessageFlagsEnum)(value >> 2 & 3));
            flagsRead = true;
            return false;
        }

        if (sizeBitsPosition == LastSizeShift && value > 0x0F)
            throw new InvalidOperationException("Message header size exceeded 32 bits value");

        header = header with { MessageSize = header.MessageSize | (value & 0x7F) << sizeBitsPosition };
        sizeBitsPosition += 7;
        sizeRead = value <= 0x7F;
        return sizeRead;
    }

    public void Reset()
    {
        header = default;
        sizeBitsPosition = 0;
        flagsRead = sizeRead = false;
    }
}
