using System.Buffers;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text;
using Tarnel.Networking.IO;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Messages;

/// <summary>Reads and writes typed values in a pooled stream, which it owns. A message without a stream has no body.</summary>
public class BaseRawMessage(IMemoryManager memoryManager, PooledMemoryStream? stream, Encoding? encoding = null)
    : IRawMessage, IByteReader, IByteWriter
{
    /// <summary>Creates a message with a given id.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public BaseRawMessage(IMemoryManager memoryManager, PooledMemoryStream? stream, Encoding encoding, Guid guid)
        : this(memoryManager, stream, encoding)
    {
        ArgumentNullException.ThrowIfNull(encoding);
        Guid = guid;
    }

    /// <summary>Creates a second view of another message's body. Both views share the current position.</summary>
    protected BaseRawMessage(BaseRawMessage other) : this(other.MemoryManager, other.StreamOrNull, other.Encoding)
    {
    }

    /// <summary>The id of the message. It is created when it is first read, because most messages do not need one.</summary>
    public Guid Guid
    {
        get
        {
            if (field == Guid.Empty) field = Guid.NewGuid();
            return field;
        }

        set;
    }

    public int Position
    {
        get => (int)(StreamOrNull?.Position ?? 0);
        set => Body.Position = value;
    }

    public int Length
    {
        get => (int)(StreamOrNull?.Length ?? 0);
        set => Body.SetLength(value);
    }

    /// <summary>The whole body. It is valid until the message grows or is disposed.</summary>
    public ArraySegment<byte> Content => StreamOrNull?.Content ?? ArraySegment<byte>.Empty;

    protected bool IsDisposed { get; private set; }
    protected IMemoryManager MemoryManager { get; } = memoryManager ?? throw new ArgumentNullException(nameof(memoryManager));
    protected Encoding Encoding { get; } = encoding ?? Encoding.UTF8;

    private PooledMemoryStream Body =>
        StreamOrNull ?? throw new InvalidOperationException("Operation not permitted. Inner stream is null");

    private PooledMemoryStream? StreamOrNull => IsDisposed ? throw new ObjectDisposedException(nameof(BaseRawMessage)) : stream;

    public Stream AsStream() => StreamOrNull ?? Stream.Null;

    /// <summary>Returns the whole body as a sequence, without copying it.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public ReadOnlySequence<byte> GetReadOnlySequence() => new(Content);

    public ReadOnlySpan<byte> Take(int count) => Body.Take(count);
    public Span<byte> Reserve(int count) => Body.Reserve(count);

    public string ReadString() => Encoding.GetString(Take(VarintBitConverter.ToTextLength(this)));
    public bool ReadBoolean() => ReadByte() != 0;
    public float ReadSingle() => BitConverter.Int32BitsToSingle(ReadInt32());
    public double ReadDouble() => BitConverter.Int64BitsToDouble(ReadInt64());
    public byte ReadByte() => Take(1)[0];
    public sbyte ReadSByte() => (sbyte)ReadByte();
    public short ReadInt16() => ReadInteger<short>();
    public ushort ReadUInt16() => (ushort)ReadInt16();
    public int ReadInt32() => ReadInteger<int>();
    public uint ReadUInt32() => (uint)ReadInt32();
    public long ReadInt64() => ReadInteger<long>();
    public ulong ReadUInt64() => (ulong)ReadInt64();
    public decimal ReadDecimal() => new([ReadInt32(), ReadInt32(), ReadInt32(), ReadInt32()]);
    public int ReadVarInt32() => VarintBitConverter.ToInt32(this);
    public uint ReadVarUInt32() => VarintBitConverter.ToUInt32(this);
    public long ReadVarInt64() => VarintBitConverter.ToInt64(this);
    public ulong ReadVarUInt64() => VarintBitConverter.ToUInt64(this);
    public byte[] ReadBytes(int count) => Take(Math.Min(count, Body.BytesLeft)).ToArray();
    public int Read(byte[] array, int index, int count) => AsStream().Read(array, index, count);

    public void Write(float value) => Write(BitConverter.SingleToInt32Bits(value));
    public void Write(double value) => Write(BitConverter.DoubleToInt64Bits(value));
    public void Write(bool value) => Write(value ? (byte)1 : (byte)0);
    public void Write(byte value) => Body.WriteByte(value);
    public void Write(sbyte value) => Write((byte)value);
    public void Write(short value) => WriteInteger(value);
    public void Write(ushort value) => WriteInteger(value);
    public void Write(int value) => WriteInteger(value);
    public void Write(uint value) => WriteInteger(value);
    public void Write(long value) => WriteInteger(value);
    public void Write(ulong value) => WriteInteger(value);
    public void Write(ReadOnlySpan<byte> value) => Body.Write(value);
    public void Write(byte[] value, int index, int count) => Body.Write(value, index, count);
    public void WriteVarInt(int value) => VarintBitConverter.WriteVarintBytes(this, value);
    public void WriteVarInt(uint value) => VarintBitConverter.WriteVarintBytes(this, value);
    public void WriteVarInt(long value) => VarintBitConverter.WriteVarintBytes(this, value);
    public void WriteVarInt(ulong value) => VarintBitConverter.WriteVarintBytes(this, value);

    public int Write(string value)
    {
        int start = Position;
        int byteCount = Encoding.GetByteCount(value);
        WriteVarInt((uint)byteCount);
        Encoding.GetBytes(value, Reserve(byteCount));
        return Position - start;
    }

    public void Write(decimal value)
    {
        Span<int> words = stackalloc int[4];
        decimal.GetBits(value, words);
        foreach (int word in words)
            Write(word);
    }

    /// <summary>
    /// Copies the bytes from the current position on. If fewer than <paramref name="bytesToCopy"/> are left, copies only those.
    /// </summary>
    public void CopyTo(Stream destination, int bytesToCopy = int.MaxValue)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(bytesToCopy);
        if (StreamOrNull is { } body) destination.Write(body.Take(Math.Min(bytesToCopy, body.BytesLeft)));
    }

    public void CopyTo(BaseRawMessage message, int bytesToCopy = int.MaxValue) => CopyTo(message.Body, bytesToCopy);

    /// <summary>
    /// Moves the body to the caller without copying it. All views of the body then become invalid, as if they were disposed.
    /// </summary>
    internal PooledMemoryStream? TakeBody() => StreamOrNull?.Move();

    public override string ToString() => $"{GetType().Name}[size={(IsDisposed ? 0 : Length)}]";

    public virtual void Dispose()
    {
        IsDisposed = true;
        stream?.Dispose();
        GC.SuppressFinalize(this);
    }

    private T ReadInteger<T>() where T : IBinaryInteger<T>, ISignedNumber<T> =>
        T.ReadLittleEndian(Take(Unsafe.SizeOf<T>()), isUnsigned: false);

    private void WriteInteger<T>(T value) where T : IBinaryInteger<T> => value.TryWriteLittleEndian(Reserve(Unsafe.SizeOf<T>()), out _);
}
