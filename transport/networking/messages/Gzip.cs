using System.Buffers.Binary;
using System.IO.Compression;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Messages;

/// <summary>Compresses message bodies, and decompresses untrusted ones safely.</summary>
public static class Gzip
{
    private const int HeaderAndTrailerSize = 18;
    private const int ChunkSize = 64 * 1024;

    public static void Compress(ArraySegment<byte> plain, Stream target, CompressionLevel level = CompressionLevel.Optimal)
    {
        using var compressor = new GZipStream(target, level, leaveOpen: true);
        compressor.Write(plain);
    }

    public static void Decompress(ArraySegment<byte> compressed, PooledMemoryStream target, int maxSize)
    {
        if (compressed.Count < HeaderAndTrailerSize) throw LengthMismatch();

        // .NET decompresses truncated data without an error, so the size is compared with the gzip trailer. If the data consists of several
        // gzip members, the trailer contains only the size of the last one.
        uint statedSize = BinaryPrimitives.ReadUInt32LittleEndian(compressed.AsSpan()[^4..]);
        if (statedSize > maxSize) throw TooLong(statedSize, maxSize);

        var source = new MemoryStream(compressed.Array!, compressed.Offset, compressed.Count);
        using var decompressor = new GZipStream(source, CompressionMode.Decompress);
        for (int requested = 0, read = 0; read == requested;)
        {
            if (target.Length == statedSize)
            {
                if (decompressor.ReadByte() is not (>= 0 and var next)) return;
                target.WriteByte((byte)next);
            }

            // Memory is allocated only as fast as data is decompressed, because the stated size may be false.
            requested = target.Length < statedSize ? (int)Math.Min(statedSize - target.Length, ChunkSize) : ChunkSize;
            read = decompressor.ReadAtLeast(target.Reserve(requested), requested, throwOnEndOfStream: false);
            target.SetLength(target.Length - requested + read);
            if (target.Length > maxSize) throw TooLong(target.Length, maxSize);
        }

        uint checksum = BinaryPrimitives.ReadUInt32LittleEndian(compressed.AsSpan()[^8..]);
        if (target.Length < statedSize || Checksum(target.Content.AsSpan()[^(int)statedSize..]) != checksum) throw LengthMismatch();
    }

    private static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        uint remainder = uint.MaxValue;
        foreach (byte next in bytes)
        {
            remainder ^= next;
            for (int bit = 0; bit < 8; bit++) remainder = (remainder >> 1) ^ (0xEDB88320 & (uint)-(int)(remainder & 1));
        }
        return ~remainder;
    }

    private static InvalidDataException TooLong(long size, int maxSize) => new($"Packed data states {size} bytes, {maxSize} are allowed");

    private static InvalidDataException LengthMismatch() => new("Packed data doesn't have the length that its trailer states");
}
