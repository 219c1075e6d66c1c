/*
 * Shows a window of an underlying stream, from its position at construction up to a fixed length.
 * No position is stored here: it is derived from the underlying stream, so moving either one moves
 * the other.
 */
namespace Tarnel.Networking.IO;

/// <summary>Reads a limited number of bytes from another stream, which it never closes.</summary>
public sealed class LimitedReadStream : Stream
{
    private readonly Stream stream;
    private readonly long start;

    public LimitedReadStream(Stream stream, int length)
    {
        // Needs a stream that knows its length and position. Exactly enough bytes left is
        // accepted.
        CheckLength(stream.Length - stream.Position, length);
        this.stream = stream;
        start = stream.Position;
        Length = length;
    }

    /// <remarks><paramref name="stream"/> always stays open, even if <paramref name="leaveOpen"/> is false.</remarks>
    public LimitedReadStream(Stream stream, int length, bool leaveOpen) : this(stream, length)
    {
    }

    public override bool CanRead => stream.CanRead;
    public override bool CanSeek => stream.CanSeek;
    public override bool CanWrite => false;
    public override long Length { get; }

    public override long Position
    {
        get => stream.Position - start;
        // Length itself is a valid position, the end of the window. With start 100 and Length 50,
        // values 0 to 50 map to 100 to 150.
        set => stream.Position = value >= 0 && value <= Length ? start + value : throw new ArgumentOutOfRangeException(nameof(value));
    }

    /// <summary>
    /// At the end of the window the count becomes 0, so the caller sees the end of the stream even
    /// if the underlying one has more data.
    /// </summary>
    public override int Read(byte[] buffer, int offset, int count) => stream.Read(buffer, offset, (int)Math.Min(count, Length - Position));

    public override void Flush() => throw new NotSupportedException();
    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
    public override void SetLength(long value) => throw new NotSupportedException();
    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    internal static void CheckLength(long bytesLeft, int length)
    {
        if (bytesLeft < length) throw new ArgumentException($"Provided stream has insufficient length {bytesLeft}, requested {length}");
    }
}
