/*
 * Checks readers and writers that work on part of a byte array, the decoding of varints, and a
 * stream limited to part of another one. The cases sit at the edges: exactly full, one byte too
 * many, or a number just above the range of its type. A refused call has to throw and, for the
 * array reader and writer, leave the position where it was.
 */
using Tarnel.Networking.IO;
using static Tarnel.Tests.Bytes;

namespace Tarnel.Tests;

public class ByteCursorTests
{
    [Fact]
    public void A_byte_writer_and_a_byte_reader_never_leave_their_part_of_the_array()
    {
        byte[] array = new byte[32];
        // The part is 18 bytes long and the values fill it exactly: 2 + 4 + 8 + 1 + 3. The extra
        // byte would land at index 20, which must stay 0.
        var writer = new ByteArrayWriter(array, 2, 18);
        writer.Write((short)-2);
        writer.Write(1.5f);
        writer.Write(0x0102030405060708);
        writer.WriteVarInt(-2);
        Assert.Equal(2, writer.Write("ä"));
        Assert.Throws<IOException>(() => writer.Write((byte)1));
        Assert.Equal(Hex("0000 FEFF 0000C03F 0807060504030201 03 02C3A4 00"), array[..21]);

        var reader = new ByteArrayReader(array, 2, writer.Position);
        Assert.Equal((-2, 1.5f, 0x0102030405060708), (reader.ReadInt16(), reader.ReadSingle(), reader.ReadInt64()));
        Assert.Equal((-2, "ä", true), (reader.ReadVarInt32(), reader.ReadString(), reader.EOF));
    }

    [Fact]
    public void Reading_or_writing_beyond_the_end_fails_without_moving_the_position()
    {
        var writer = new ByteArrayWriter(new byte[7]);
        Assert.Throws<IOException>(() => writer.Write(1.0));

        var reader = new ByteArrayReader(new byte[3]) { Position = 1 };
        Assert.Equal("EOF", Assert.Throws<IndexOutOfRangeException>(() => reader.ReadInt32()).Message);
        // Position 1 plus int.MaxValue wraps to a negative number in 32 bits, so a bounds check by
        // plain addition would let this pass.
        Assert.Equal("EOF", Assert.Throws<IndexOutOfRangeException>(() => reader.ReadBytes(int.MaxValue)).Message);
        Assert.Equal((0, 1), (writer.Position, reader.Position));
    }

    /// <summary>
    /// The highest bits decide: for 8 bits, FF 01 is 127 + 128 = 255, while FF 02 is 127 + 256 =
    /// 383.
    /// </summary>
    [Theory]
    [InlineData(8, "FF 01", "FF 02")]
    [InlineData(16, "FF FF 03", "FF FF 04")]
    [InlineData(32, "FF FF FF FF 0F", "80 80 80 80 10")]
    [InlineData(32, "FF FF FF FF 0F", "80 80 80 80 80 01")]
    [InlineData(64, "FF FF FF FF FF FF FF FF FF 01", "80 80 80 80 80 80 80 80 80 02")]
    public void A_number_that_is_too_large_for_its_type_is_rejected(int bits, string largest, string beyond)
    {
        Func<IByteReader, ulong> read = bits switch
        {
            8 => reader => VarintBitConverter.ToByte(reader),
            16 => reader => VarintBitConverter.ToUInt16(reader),
            32 => reader => VarintBitConverter.ToUInt32(reader),
            _ => VarintBitConverter.ToUInt64,
        };
        ulong value = read(new ByteArrayReader(Hex(largest)));

        Assert.Equal(ulong.MaxValue >> (64 - bits), value);
        Assert.Equal(Hex(largest).Length, VarintBitConverter.CalcVarintBytes(value));
        Assert.Throws<FormatException>(() => read(new ByteArrayReader(Hex(beyond))));
    }

    [Fact]
    public void A_limited_stream_reads_only_its_part_and_leaves_the_inner_stream_open()
    {
        var stream = new MemoryStream(new byte[100]) { Position = 85 };
        Assert.Throws<ArgumentException>(() => new LimitedReadStream(stream, 16));

        using (var window = new LimitedReadStream(stream, 10, leaveOpen: false))
            Assert.Equal((10, 0), (window.Read(new byte[20]), window.Read(new byte[20])));
        // MemoryStream.Position throws on a closed stream, so reading 85 + 10 also shows that the
        // stream is still open.
        Assert.Equal(95, stream.Position);
    }
}
