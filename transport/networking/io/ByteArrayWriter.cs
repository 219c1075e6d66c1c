using System.Buffers.Binary;
using System.Text;

namespace Tarnel.Networking.IO;

/// <summary>Writes little-endian numbers and texts into a part of an existing array.</summary>
public sealed class ByteArrayWriter(byte[] array, int offset, int count, Encoding encoding) : IByteWriter
{
    private readonly Encoding encoding = encoding ?? throw new ArgumentNullException(nameof(encoding));

    public ByteArrayWriter(ArraySegment<byte> segment) : this(segment, Encoding.UTF8)
    {
    }

    public ByteArrayWriter(ArraySegment<byte> segment, Encoding encoding) : this(segment.Array!, segment.Offset, segment.Count, encoding)
    {
    }

    public ByteArrayWriter(byte[] array, int offset, int count) : this(array, offset, count, Encoding.UTF8)
    {
    }

    public byte[] Buffer { get; } = array ?? throw new ArgumentNullException(nameof(array));

    /// <summary>The position of the next byte, counted from the start of the array segment into which this object writes.</summary>
    public int Position { get; set; }

    /// <summary>The length of the whole array, not only of the segment into which this object writes.</summary>
    public int Length => Buffer.Length;

    public int GetBytesLeft() => count - Position;

    public void EnsureCapacity(int byteCount)
    {
        if (GetBytesLeft() < byteCount) throw new IOException("The provided ArraySegment has no space left");
    }

    public void Write(byte value) => Reserve(1)[0] = value;
    public void Write(sbyte value) => Write((byte)value);
    public void Write(bool value) => Write(value ? (byte)1 : (byte)0);
    public void Write(short value) => Write((ushort)value);
    public void Write(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Reserve(2), value);
    public void Write(int value) => Write((uint)value);
    public void Write(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Reserve(4), value);
    public void Write(long value) => Write((ulong)value);
    public void Write(ulong value) => BinaryPrimitives.WriteUInt64LittleEndian(Reserve(8), value);
    public void Write(float value) => Write(BitConverter.SingleToUInt32Bits(value));
    public void Write(double value) => Write(BitConverter.DoubleToUInt64Bits(value));
    public void Write(byte[] value) => Write(value, 0, value.Length);
    public void Write(byte[] value, int index, int byteCount) => value.AsSpan(index, byteCount).CopyTo(Reserve(byteCount));

    /// <summary>Writes a text with its length prefix. Returns the number of bytes of the text, without the prefix.</summary>
    public int Write(string value)
    {
        int byteCount = encoding.GetByteCount(value);
        Write7BitEncodedInt(byteCount);
        return encoding.GetBytes(value, Reserve(byteCount));
    }

    public void Write7BitEncodedInt(int value) => WriteVarInt((uint)value);
    public void WriteVarInt(int value) => VarintBitConverter.WriteVarintBytes(this, value);
    public void WriteVarInt(uint value) => VarintBitConverter.WriteVarintBytes(this, value);
    public void WriteVarInt(long value) => VarintBitConverter.WriteVarintBytes(this, value);
    public void WriteVarInt(ulong value) => VarintBitConverter.WriteVarintBytes(this, value);

    private Span<byte> Reserve(int byteCount)
    {
        EnsureCapacity(byteCount);
        Span<byte> reserved = Buffer.AsSpan(offset + Position, byteCount);
        Position += byteCount;
        return reserved;
    }
}
