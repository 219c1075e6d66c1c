namespace Tarnel.Util.Pooling;

/// <summary>A stream in a single pooled array, which grows as needed. Other code can work directly on the array.</summary>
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

    /// <summary>Creates a stream with a copy of the bytes. Its position is at the start.</summary>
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

    /// <summary>The id that was passed when the stream was requested, if any.</summary>
    public Guid Guid { get; private set; }

    /// <summary>All bytes of the stream. They are valid until the stream grows or is disposed.</summary>
    public ArraySegment<byte> Content => new(Buffer, 0, length);

    public int BytesLeft => Math.Max(0, length - position);

    private byte[] Buffer => buffer ?? throw new ObjectDisposedException(nameof(PooledMemoryStream));

    /// <summary>Returns the next bytes without copying them, and advances the position.</summary>
    public ReadOnlySpan<byte> Take(int count)
    {
        if (count < 0 || count > BytesLeft) throw new EndOfStreamException($"{count} bytes were requested, but only {BytesLeft} are left");

        ReadOnlySpan<byte> taken = Buffer.AsSpan(Math.Min(position, length), count);
        position += count;
        return taken;
    }

    /// <summary>Reserves space for the next bytes and advances the position. The caller must fill all of them.</summary>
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

    /// <summary>Moves the array into a new stream and disposes this one.</summary>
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

        // Clears the added bytes, because a pooled array may still contain data of another message.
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
