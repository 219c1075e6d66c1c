namespace Tarnel.Util.Pooling;

/// <summary>A growable stream in one rented array, so that codecs, ciphers and sockets can work on it in place.</summary>
public sealed class PooledMemoryStream : Stream
{
    private const int SmallestCapacity = 1024;

    private readonly IMemoryManager memoryManager;
    private byte[]? buffer;
    private int length;
    private int position;

    public PooledMemoryStream(IMemoryManager memoryManager, int capacity)
        : this(memoryManager, memoryManager.RentArray(Math.Max(capacity, SmallestCapacity)), length: 0)
    {
    }

    /// <summary>Holds a copy of the bytes, positioned at their start.</summary>
    internal PooledMemoryStream(IMemoryManager memoryManager, ReadOnlySpan<byte> content) : this(memoryManager, content.Length)
    {
        Write(content);
        position = 0;
    }

    private PooledMemoryStream(IMemoryManager memoryManager, byte[] buffer, int length)
    {
        this.memoryManager = memoryManager;
        this.buffer = buffer;
        this.length = length;
    }

    public override bool CanRead => buffer is not null;
    public override bool CanSeek => buffer is not null;
    public override bool CanWrite => buffer is not null;
    public override long Length => length;

    public override long Position
    {
        get => position;
        set
        {
            ArgumentOutOfRangeException.ThrowIfNegative(value);
            position = checked((int)value);
        }
    }

    /// <summary>The identifier with which it was asked for, if any.</summary>
    public Guid Guid { get; private set; }

    /// <summary>All bytes, valid until the stream grows or is disposed.</summary>
    public ArraySegment<byte> Content => new(Buffer, 0, length);

    public int BytesLeft => Math.Max(0, length - position);

    private byte[] Buffer => buffer ?? throw new ObjectDisposedException(nameof(PooledMemoryStream));

    /// <summary>Moves past the next bytes and shows them without a copy.</summary>
    public ReadOnlySpan<byte> Take(int count)
    {
        if (count < 0 || count > BytesLeft) throw new EndOfStreamException($"{count} bytes are wanted, {BytesLeft} are left");

        ReadOnlySpan<byte> taken = Buffer.AsSpan(Math.Min(position, length), count);
        position += count;
        return taken;
    }

    /// <summary>Moves past the next bytes, growing as needed; the caller must fill all of them.</summary>
    public ArraySegment<byte> Reserve(int count)
    {
        if (position > length) SetLength(position);

        int end = checked(position + count);
        EnsureCapacity(end);
        var reserved = new ArraySegment<byte>(Buffer, position, count);
        position = end;
        length = Math.Max(length, end);
        return reserved;
    }

    internal PooledMemoryStream With(Guid guid)
    {
        Guid = guid;
        return this;
    }

    /// <summary>Moves all bytes into a new stream and leaves this one disposed.</summary>
    internal PooledMemoryStream Move()
    {
        byte[] moved = Interlocked.Exchange(ref buffer, null) ?? throw new ObjectDisposedException(nameof(PooledMemoryStream));
        return new PooledMemoryStream(memoryManager, moved, length);
    }

    public override int ReadByte() => position < length ? Buffer[position++] : -1;

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int Read(Span<byte> buffer)
    {
        ReadOnlySpan<byte> taken = Take(Math.Min(buffer.Length, BytesLeft));
        taken.CopyTo(buffer);
        return taken.Length;
    }

    public override void WriteByte(byte value) => Reserve(1).AsSpan()[0] = value;

    public override void Write(byte[] buffer, int offset, int count) => Write(buffer.AsSpan(offset, count));

    public override void Write(ReadOnlySpan<byte> buffer) => buffer.CopyTo(Reserve(buffer.Length));

    public override long Seek(long offset, SeekOrigin origin) => Position = offset + origin switch
    {
        SeekOrigin.Current => position,
        SeekOrigin.End => length,
        _ => 0,
    };

    public override void SetLength(long value)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(value);
        int newLength = checked((int)value);
        EnsureCapacity(newLength);

        // A rented array still holds somebody else's message.
        if (newLength > length) Buffer.AsSpan(length..newLength).Clear();
        length = newLength;
        position = Math.Min(position, newLength);
    }

    public override void Flush()
    {
    }

    protected override void Dispose(bool disposing)
    {
        if (Interlocked.Exchange(ref buffer, null) is { } rented) memoryManager.ReturnArray(rented);
        base.Dispose(disposing);
    }

    private void EnsureCapacity(int needed)
    {
        byte[] old = Buffer;
        if (needed <= old.Length) return;

        buffer = memoryManager.RentArray(Math.Max(needed, (int)Math.Min(2L * old.Length, Array.MaxLength)));
        old.AsSpan(0, length).CopyTo(buffer);
        memoryManager.ReturnArray(old);
    }
}
