namespace Tarnel.Networking.IO;

/// <summary>Wraps a stream so that other code cannot close it.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class NonDisposableStream(Stream baseStream) : Stream
{
    public Stream BaseStream { get; set; } = baseStream;

    public override bool CanRead => BaseStream.CanRead;
    public override bool CanSeek => BaseStream.CanSeek;
    public override bool CanWrite => BaseStream.CanWrite;
    public override long Length => BaseStream.Length;
    public override long Position { get => BaseStream.Position; set => BaseStream.Position = value; }

    public override void Flush() => BaseStream.Flush();
    public override int Read(byte[] buffer, int offset, int count) => BaseStream.Read(buffer, offset, count);
    public override long Seek(long offset, SeekOrigin origin) => BaseStream.Seek(offset, origin);
    public override void SetLength(long value) => BaseStream.SetLength(value);
    public override void Write(byte[] buffer, int offset, int count) => BaseStream.Write(buffer, offset, count);
}
