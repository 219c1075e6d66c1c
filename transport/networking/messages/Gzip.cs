using System.Buffers.Binary;
using System.IO.Compression;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Messages;

/// <summary>Packs message bodies, and unpacks them without trusting whoever packed them.</summary>
public static class Gzip
{
    private const int HeaderAndTrailerSize = 18;
    private const int ChunkSize = 64 * 1024;

    public static void Pack(ArraySegment<byte> plain, Stream target, CompressionLevel level = CompressionLevel.Optimal)
    {
        using var packer = new GZipStream(target, level, leaveOpen: true);
        packer.Write(plain);
    }

    public static void Unpack(ArraySegment<byte> packed, PooledMemoryStream target, int maxSize)
    {
        if (packed.Count < HeaderAndTrailerSize) throw LengthMismatch();

        // The platform unpacks data that was cut short without a word; the length in the trailer gives it away.
        uint statedSize = BinaryPrimitives.ReadUInt32LittleEndian(packed.AsSpan()[^4..]);
        if (statedSize > maxSize) throw new InvalidDataException($"Packed data states {statedSize} bytes, {maxSize} are allowed");

        using var unpacker = new GZipStream(new MemoryStream(packed.Array!, packed.Offset, packed.Count), CompressionMode.Decompress);
        while (target.Length < statedSize)
        {
            // Room is made only as fast as bytes really come out.
            Span<byte> room = target.Reserve((int)Math.Min(statedSize - target.Length, ChunkSize));
            if (unpacker.ReadAtLeast(room, room.Length, throwOnEndOfStream: false) < room.Length) throw LengthMismatch();
        }
        if (unpacker.ReadByte() >= 0) throw LengthMismatch();
    }

    private static InvalidDataException LengthMismatch() => new("Packed data doesn't have the length that its trailer states");
}
