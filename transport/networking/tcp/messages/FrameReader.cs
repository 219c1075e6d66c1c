using Tarnel.Networking.Messages;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Tcp.Messages;

/// <summary>Assembles frames from the received bytes of an untrusted peer.</summary>
internal sealed class FrameReader(IMemoryManager memoryManager) : IDisposable
{
    // The maximum memory that is first allocated for a frame. The announced size may be false, so a larger body grows only as data arrives.
    private const int MaxInitialCapacity = 64 * 1024;

    private readonly TcpMessageHeaderFactory headers = new();
    private RawMessage? body;

    /// <summary>
    /// Reads bytes from the start of <paramref name="arrived"/> until a frame is complete. The caller must dispose the frame.
    /// </summary>
    public bool TryRead(ref ReadOnlySpan<byte> arrived, int maxSize, out TcpMessage frame)
    {
        frame = default;
        bool hasHeader = headers.Write(arrived, out int headerBytes, out TcpMessageHeader header);
        arrived = arrived[headerBytes..];
        if (!hasHeader) return false;

        if (header.MessageSize != 0)
        {
            body ??= StartBody(header, maxSize);
            int taken = Math.Min(arrived.Length, header.MessageSize - body.Length);
            body.Write(arrived[..taken]);
            arrived = arrived[taken..];
            if (body.Length < header.MessageSize) return false;
            body.Position = 0;
        }

        frame = new TcpMessage(header, body);
        body = null;
        headers.Reset();
        return true;
    }

    public void Dispose() => body?.Dispose();

    private RawMessage StartBody(TcpMessageHeader header, int maxSize)
    {
        if (header.MessageSize < 0 || header.MessageSize > maxSize)
            throw new InvalidDataException($"A frame of {header.MessageSize} bytes was announced, up to {maxSize} are allowed");

        return new RawMessage(memoryManager, memoryManager.GetStream(Math.Min(header.MessageSize, MaxInitialCapacity)),
            header.Flags.HasFlag(TcpMessageFlagsEnum.Compressed), header.Flags.HasFlag(TcpMessageFlagsEnum.Encrypted));
    }
}
