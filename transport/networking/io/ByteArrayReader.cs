/*
 * Decodes values by moving one cursor, Position, forward through an array segment. Fixed-size
 * reads take their bytes from ReadArraySegment, which checks the bounds before it advances.
 * Variable-length numbers and text lengths go through VarintBitConverter, which calls back into
 * ReadByte for each byte and so moves the same cursor. Values must be read in the order and with
 * the types in which they were written, because the data carries no type information.
 */
using System.Buffers.Binary;
using System.Text;

namespace Tarnel.Networking.IO;

/// <summary>Reads little-endian numbers and texts from a part of an existing array.</summary>
public sealed class ByteArrayReader : IByteReader
{
    private readonly Encoding encoding;

    public ByteArrayReader(ArraySegment<byte> segment) : this(segment, Encoding.UTF8)
    {
    }

    public ByteArrayReader(ArraySegment<byte> segment, Encoding encoding) : this(segment.Array!, segment.Offset, segment.Count, encoding)
    {
    }

    public ByteArrayReader(byte[] array, int offset, int count) : this(array, offset, count, Encoding.UTF8)
    {
    }

    public ByteArrayReader(byte[] array, int offset, int count, Encoding encoding)
    {
        this.encoding = encoding ?? throw new ArgumentNullException(nameof(encoding));
        Buffer = array ?? throw new ArgumentNullException(nameof(array));
        Offset = offset;
        Count = count;
        // Position is still 0 here, so this rejects a negative count.
        CheckPosition();
    }

    public byte[] Buffer { get; }
    public int Offset { get; }
    public int Count { get; }
    public bool EOF => Position >= Count;

    /// <summary>The position of the next byte, counted from the start of the array segment that this object reads.</summary>
    public int Position
    {
        get;
        set
        {
            // Count itself is allowed and means that everything has been read, which is when EOF
            // becomes true.
            CheckPosition(value);
            field = value;
        }
    }

    public void CheckPosition() => CheckPosition(Position);

    /// <summary>
    /// Takes a long so that the sum in ReadArraySegment cannot overflow. With Position 10 and a
    /// count of int.MaxValue, an int sum would turn negative, but the long sum is 2147483657 and is
    /// reported as EOF.
    /// </summary>
    public void CheckPosition(long newPosition)
    {
        if (newPosition > Count) throw new IndexOutOfRangeException("EOF");
        if (newPosition < 0) throw new IndexOutOfRangeException("Position can not be negative");
    }

    public byte ReadByte() => ReadArraySegment(1)[0];
    public sbyte ReadSByte() => (sbyte)ReadByte();
    public bool ReadBoolean() => ReadByte() != 0;
    public short ReadInt16() => (short)ReadUInt16();
    /// <summary>
    /// The low byte comes first: the bytes 34 12 (hex) give 0x1234.
    /// </summary>
    public ushort ReadUInt16() => BinaryPrimitives.ReadUInt16LittleEndian(ReadArraySegment(2));
    public int ReadInt32() => (int)ReadUInt32();
    public uint ReadUInt32() => BinaryPrimitives.ReadUInt32LittleEndian(ReadArraySegment(4));
    public long ReadInt64() => (long)ReadUInt64();
    public ulong ReadUInt64() => BinaryPrimitives.ReadUInt64LittleEndian(ReadArraySegment(8));
    public float ReadSingle() => BitConverter.UInt32BitsToSingle(ReadUInt32());
    public double ReadDouble() => BitConverter.UInt64BitsToDouble(ReadUInt64());
    public byte[] ReadBytes(int count) => ReadArraySegment(count).ToArray();
    public void Read(byte[] array, int index, int count) => ReadArraySegment(count).CopyTo(array, index);
    /// <summary>
    /// The prefix counts encoded bytes, not characters, and is read before the text. A prefix of 0
    /// gives an empty string, and one beyond the remaining bytes throws before any text is decoded.
    /// </summary>
    public string ReadString() => encoding.GetString(ReadArraySegment(VarintBitConverter.ToTextLength(this)));

    /// <summary>Reads a number that is encoded with 7 bits per byte.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public int Read7BitEncodedInt() => (int)ReadVarUInt32();

    /// <summary>
    /// Signed values are zigzag encoded, unlike in Read7BitEncodedInt: the single byte 3 gives -2
    /// here but 3 there.
    /// </summary>
    public int ReadVarInt32() => VarintBitConverter.ToInt32(this);
    public long ReadVarInt64() => VarintBitConverter.ToInt64(this);
    public uint ReadVarUInt32() => VarintBitConverter.ToUInt32(this);
    public ulong ReadVarUInt64() => VarintBitConverter.ToUInt64(this);

    /// <summary>Returns the next bytes without copying them.</summary>
    public ArraySegment<byte> ReadArraySegment(int count)
    {
        CheckPosition((long)Position + count);
        var segment = new ArraySegment<byte>(Buffer, Offset + Position, count);
        // Moves only after the check and the segment's constructor have succeeded, so a failed
        // call leaves the position unchanged.
        Position += count;
        return segment;
    }
}
